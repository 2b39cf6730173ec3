// Lesson 25, sums with three numbers: one is missing, and it stands on a times table. The child slides blocks aside and moves a frame onto it.
#include "engine/scene/canvas.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"
#include "lessons/addsub/pieces/sum.h"

namespace {
constexpr int kLines = 10;
struct Cell {
  int row = 0, column = 0;
  bool operator==(const Cell&) const = default;
};
// first ± second ∓ third = result
struct ThreeNumbers {
  std::array<int, 4> numbers{};
  bool addsFirst = true;
  bool operator==(const ThreeNumbers&) const = default;
};

// The number of the table that is nearest; of two, the one that comes first in the rows from 3 on.
int GetClosestNumberofBoard(int number) {
  int best = 3;
  for (int i = 3; i <= kLines; ++i)
    for (int k = 1; k <= kLines; ++k)
      if (std::abs(i * k - number) < std::abs(best - number)) best = i * k;
  return best;
}
}  // namespace

// A block that slides along its own length, or the frame, which goes everywhere. Nothing passes through anything.
class SlidingTile : public Component, public TakesDrags {
 public:
  int wide = 2, high = 2;  // cells
  double cell = 0.8;
  Vec2 corner;  // of the board, upper left
  List<Ref<SlidingTile>> all;
  Event moved;  // by a finger, to another cell
  FIELDS(SlidingTile, wide, high, cell, corner, all, moved)

  Cell at;

  bool isFrame() const { return wide == 2 && high == 2; }
  bool isFree(Cell to) const {
    if (to.row < 0 || to.column < 0 || to.row + high > kLines || to.column + wide > kLines) return false;
    return std::ranges::none_of(all, [&](const auto& other) {
      return other.get() != this && other->isShown() && to.column < other->at.column + other->wide && to.column + wide > other->at.column &&
             to.row < other->at.row + other->high && to.row + high > other->at.row;
    });
  }
  void put(Cell to) {
    at = to;
    moveTo(place(to));
  }

  bool dragsAtOnce() const override { return true; }
  void onBeginDrag(PointerEvent& e) override { grip = position() - e.pressedAt; }
  void onDrag(PointerEvent& e) override {
    Vec2 wish = e.world + grip - place({0, 0});
    Cell to{static_cast<int>(std::lround(-wish.y / cell)), static_cast<int>(std::lround(wish.x / cell))};
    if (!isFrame()) (wide > high ? to.row : to.column) = wide > high ? at.row : at.column;
    Cell before = at;
    while (step(to)) {
    }
    if (at == before) return;
    move(this).to(place(at)).in(0.12).ease(Ease::QuadOut);
    lively::note(at.row + at.column);
    moved();
  }
  void glideTo(Cell to) {
    at = to;
    move(this).to(place(to)).in(0.7).ease(Ease::CubicInOut);
  }

 private:
  Vec2 place(Cell c) const { return corner + Vec2(c.column + wide / 2.0, -c.row - high / 2.0) * cell; }
  // One cell nearer, the longer way first.
  bool step(Cell to) {
    int rows = to.row - at.row, columns = to.column - at.column;
    auto sign = [](int number) { return (number > 0) - (number < 0); };
    Cell down{at.row + sign(rows), at.column}, across{at.row, at.column + sign(columns)};
    bool downFirst = std::abs(rows) > std::abs(columns);
    for (Cell next : {downFirst ? down : across, downFirst ? across : down})
      if (next != at && isFree(next)) {
        at = next;
        return true;
      }
    return false;
  }
  Vec2 grip;
};
COMPONENT(SlidingTile)

// A picture that wanders about slowly, and comes back when it has left the screen.
class RandomMoving : public Component {
 public:
  double movingXmin = -1, movingXmax = 1, movingYmin = -1, movingYmax = 1;  // of one step
  double timeMin = 5, timeMax = 10;                                         // seconds
  bool isTurnImg = false;                                                   // it faces its way; the picture looks to the left
  FIELDS(RandomMoving, movingXmin, movingXmax, movingYmin, movingYmax, timeMin, timeMax, isTurnImg)

 protected:
  void start() override { run(wander()); }

 private:
  Routine wander() {
    while (true) {
      double time = chance().real(timeMin, timeMax);
      Vec2 from = position(), step{chance().real(movingXmin, movingXmax), chance().real(movingYmin, movingYmax)};
      co_await go(from + step, time, Ease::Linear);
      Rect view = Camera::view();
      Vec2 rim = view.size() * 0.05, now = position();
      Vec2 back{std::clamp(now.x, view.min.x + rim.x, view.max.x - rim.x), std::clamp(now.y, view.min.y + rim.y, view.max.y - rim.y)};
      co_await go(view.holds(now) ? now : back, time / 2, Ease::ExpoOut);
    }
  }
  Routine go(Vec2 to, double time, Ease ease) {
    if (isTurnImg && to.x != position().x) object().mirrored = to.x > position().x;
    co_await finished(move(this).to(to).in(time).ease(ease));
  }
};
COMPONENT(RandomMoving)

class GameController_25 : public Asks<ThreeNumbers> {
 public:
  List<Ref<SlidingTile>> moveBlock;  // the frame first
  List<Ref<Worded>> numberText;      // the three numbers and the result
  List<Ref<Image>> signs;
  List<Ref<Label>> cells;   // of the table, row by row
  List<Ref<Label>> caught;  // the four numbers in the frame, large
  Ref<Label> flying;        // one of them, on its way into the sum
  FIELDS(GameController_25, moveBlock, numberText, signs, cells, caught, flying)
  ACTIONS(GameController_25, ShowCaught)

  void ShowCaught() {
    List<Cell> frame = framed();
    for (int i = 0; i < caught.count(); ++i) caught[i]->text = std::to_string(worth(frame[i]));
  }

  // One of the four numbers in the frame must be the missing one.
  void CheckResult() override { judge(holdsMissing(moveBlock[0]->at)); }

 protected:
  bool isAnswered() const override { return moveBlock[0]->at != Cell{}; }
  ThreeNumbers draw(Random& random) const override {
    ThreeNumbers sum;
    do sum = drawSum(random);
    while (!sum.addsFirst && sum.numbers[0] < sum.numbers[1]);  // no step goes below 0
    return sum;
  }
  ThreeNumbers drawSum(Random& random) const {
    int a = 0, b = 0, c = 0, d = 0;
    bool addsFirst = random.coin();
    do {
      a = random.between(10, 90);
      if (addsFirst) {
        c = random.between(10, 90);
        b = random.between(10, 90);
        d = a + c - b;
      } else {
        c = random.between(10, 80);
        b = std::max(a - c, 0) + 10 > 90 ? 90 : random.between(std::max(a - c, 0) + 10, 90);
        d = b - a + c;
      }
    } while (d < 0);
    if (int over = d - 99; over > 0) {
      d = 99;
      b += addsFirst ? over : -over;
    }
    // The missing number moves onto the table, and another one keeps the sum true.
    int which = Sum::missingAt(difficulty), &hidden = which == 0 ? a : which == 1 ? c : b;
    int by = GetClosestNumberofBoard(hidden) - hidden;
    hidden += by;
    if (which == 2)
      a += by;
    else
      b += which == 0 || addsFirst ? by : -by;
    return {{a, c, d, b}, addsFirst};
  }
  ThreeNumbers forShow() const override { return {{12, 12, 12, 12}, true}; }

  void prepare() override {
    for (int i = 0; i < cells.count(); ++i) cells[i]->text = std::to_string(worth({i / kLines, i % kLines}));
  }
  void buildStage() override {
    for (int i = 0; i < numberText.count(); ++i) numberText[i]->text = i == hiddenAt() ? "?" : std::to_string(question.numbers[static_cast<std::size_t>(i)]);
    signs[0]->picture = question.addsFirst ? "sign:plus" : "sign:minus";
    signs[1]->picture = question.addsFirst ? "sign:minus" : "sign:plus";
    while (!SetBlock()) {
    }
    ShowCaught();
    for (const auto& number : caught) number->object().opacity = 1;
    for (const auto& tile : moveBlock) tile->object().opacity = 1;
    flying->hide();
  }

  // After another answer the sum is worked out. The frame goes where the missing number is, and the number flies into the sum.
  Routine showAnswer(bool /*right*/) override {
    if (!holdsMissing(moveBlock[0]->at)) {
      co_await workOut();
      for (const auto& tile : moveBlock)
        if (!tile->isFrame()) fade(tile).to(0.25).in(0.3);
      moveBlock[0]->glideTo(nearestRightPlace());
      co_await seconds(0.8);
      ShowCaught();
    }
    const Ref<Label>& found = *std::ranges::find(caught, std::to_string(missing()), [](const auto& number) { return number->text; });
    for (const auto& number : caught)
      if (number != found) fade(number).to(0.3).in(0.3);
    lively::hop(found);
    lively::note(2);
    co_await seconds(0.6);
    const Ref<Worded>& gap = numberText[hiddenAt()];
    flying->text = found->text;
    flying->moveTo(found->position());
    flying->show();
    co_await finished(move(flying).to(gap->position()).in(0.6).ease(Ease::CubicInOut));
    flying->hide();
    gap->text = flying->text;
    punchScale(gap, 1.3).in(0.4);
    lively::note(4);
    for (Cell c : framed()) prove(cells[c.row * kLines + c.column]);
    prove(moveBlock[0], gap->object().parent()->parent(), found->object().parent()->parent());
    co_await seconds(0.8);
  }

 private:
  // What the first two numbers make stands above them: it follows from them, or from the other two when one of them is missing.
  Routine workOut() {
    const auto [first, second, third, result] = question.numbers;
    auto hopBoth = [this](int a, int b) {
      for (int i : {a, b}) lively::hop(&numberText[i]->object());
    };
    const bool forwards = hiddenAt() == 3;
    const Vec2 from = numberText[0]->position() + Vec2(0, 0.78), to = numberText[1]->position() + Vec2(0, 0.78), middle = (from + to) / 2;
    forwards ? hopBoth(0, 1) : hopBoth(2, 3);
    lively::note(0);
    co_await seconds(0.6);
    proof::markLine({from, from + Vec2(0, 0.16), to + Vec2(0, 0.16), to}, style::numbers);
    Ref<SceneObject> card = proof::mark("Together");
    card->size = {1.7, 1.05};
    card->moveTo(middle + Vec2(0, 0.75));
    card->add<Image>()->picture = "card";
    Ref<Label> text = card->add<Label>();
    text->font = Font::Number;
    text->colour = style::numbers;
    text->text = std::to_string(question.addsFirst ? first + second : first - second);
    lively::grow(card);
    lively::note(2);
    co_await seconds(0.9);
    lively::hop(card);
    lively::hop(&numberText[forwards ? 2 : 1 - hiddenAt()]->object());
    lively::note(4);
    co_await seconds(0.7);
  }

  static int worth(Cell c) { return (c.row + 1) * (c.column + 1); }
  static List<Cell> framedAt(Cell c) { return {c, {c.row, c.column + 1}, {c.row + 1, c.column}, {c.row + 1, c.column + 1}}; }
  int hiddenAt() const { return byLevel(difficulty, 3, 1, 0); }
  int missing() const { return question.numbers[static_cast<std::size_t>(hiddenAt())]; }
  List<Cell> framed() const { return framedAt(moveBlock[0]->at); }
  bool holdsMissing(Cell corner) const {
    return std::ranges::any_of(framedAt(corner), [this](Cell c) { return worth(c) == missing(); });
  }
  Cell nearestRightPlace() const {
    Cell now = moveBlock[0]->at, best;
    int least = 2 * kLines * kLines;
    for (int i = 0; i < kLines - 1; ++i)
      for (int k = 0; k < kLines - 1; ++k) {
        int away = (i - now.row) * (i - now.row) + (k - now.column) * (k - now.column);
        if (away < least && holdsMissing({i, k})) best = {i, k}, least = away;
      }
    return best;
  }

  // The frame in its corner, the blocks anywhere beside it, each on a line of its own; not when the last ones find no room.
  bool SetBlock() {
    for (const auto& tile : moveBlock) tile->put({kLines, kLines});
    moveBlock[0]->put({0, 0});
    List<int> rows, columns;
    for (int line = 2; line < kLines; ++line) rows.push_back(line), columns.push_back(line);
    if (isForShow()) rows = columns = {7, 8, 9};
    chance().shuffle(rows);
    chance().shuffle(columns);
    for (int i = 1; i < moveBlock.count(); ++i) {
      const Ref<SlidingTile>& block = moveBlock[i];
      bool lies = block->wide > block->high, placed = false;
      List<int>& lines = lies ? rows : columns;
      while (!placed && !lines.empty()) {
        int along = chance().between(0, kLines - std::max(block->wide, block->high));
        Cell to = lies ? Cell{lines.back(), along} : Cell{along, lines.back()};
        lines.pop_back();
        placed = block->isFree(to);
        if (placed) block->put(to);
      }
      if (!placed) return false;
    }
    return true;
  }
};
COMPONENT(GameController_25)
