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

// A block that slides along its own length, or the frame, which goes everywhere. Nothing passes through anything: what has run into something
// stays there until the next touch.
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
  void onBeginDrag(PointerEvent& e) override {
    stopTweens(this);
    put(at);
    grip = position() - e.pressedAt;
    begunAt = at;
    isDrag = true;
  }
  void onDrag(PointerEvent& e) override {
    if (isDrag) isFrame() ? stepTo(e.world) : slideTo(e.world);
  }
  // A block falls into the nearest cells, or goes back if something lies there.
  void onEndDrag(PointerEvent&) override {
    if (isFrame()) return;
    const int nearest = std::clamp(static_cast<int>(std::lround(along(position()))), 0, kLines - length());
    const Cell to = lies() ? Cell{at.row, nearest} : Cell{nearest, at.column};
    glideTo(isFree(to) ? to : begunAt);
  }

 private:
  static constexpr double kDeepest = 0.9;  // cells that a block may go into what stops it, until the finger lifts

  bool lies() const { return wide > high; }
  int length() const { return std::max(wide, high); }
  Vec2 place(Cell c) const { return corner + Vec2(c.column + wide / 2.0, -c.row - high / 2.0) * cell; }
  // How many cells a block whose middle is there lies from the board's left or upper edge.
  double along(Vec2 middle) const { return (lies() ? middle.x - corner.x : corner.y - middle.y) / cell - length() / 2.0; }

  void glideTo(Cell to) {
    move(this).to(place(to)).in(0.12).ease(Ease::QuadOut);
    if (std::exchange(at, to) == to) return;
    lively::note(at.row + at.column);
    moved();
  }
  // The frame has the finger in its middle, and goes there cell by cell.
  void stepTo(Vec2 finger) {
    const Vec2 inCells = (finger - corner) / cell;
    auto line = [](double edge) { return std::clamp(static_cast<int>(std::lround(edge)) - 1, 0, kLines - 2); };
    const int rows = line(-inCells.y) - at.row, columns = line(inCells.x) - at.column, steps = std::max(std::abs(rows), std::abs(columns));
    const Cell from = at;
    Cell to = at;
    for (int i = 1; isDrag && i <= steps; ++i) {
      const Cell next{from.row + static_cast<int>(std::lround(double(rows) * i / steps)),
                      from.column + static_cast<int>(std::lround(double(columns) * i / steps))};
      isDrag = isFree(next);
      if (isDrag) to = next;
    }
    if (to != at) glideTo(to);
  }
  // A block follows evenly, as far as there is room before and behind it.
  void slideTo(Vec2 finger) {
    const Vec2 onBoard = (finger - corner) / cell;
    if (onBoard.x < 0 || onBoard.x > kLines || onBoard.y > 0 || onBoard.y < -kLines) return;
    const double now = along(position()), wish = along(finger + grip);
    int least = 0, most = kLines - length();
    for (const auto& other : all) {
      if (other.get() == this || !other->isShown()) continue;
      const bool inTheWay = lies() ? at.row >= other->at.row && at.row < other->at.row + other->high
                                   : at.column >= other->at.column && at.column < other->at.column + other->wide;
      const int start = lies() ? other->at.column : other->at.row, end = start + (lies() ? other->wide : other->high);
      if (!inTheWay) continue;
      if (end <= now + 0.01) least = std::max(least, end);
      if (start >= now + length() - 0.01) most = std::min(most, start - length());
    }
    const double to = std::clamp(wish, least - (least > 0 ? kDeepest : 0), most + (most < kLines - length() ? kDeepest : 0));
    isDrag = wish >= least && wish <= most;
    moveTo(position() + (lies() ? Vec2(to - now, 0) : Vec2(0, now - to)) * cell);
  }

  Vec2 grip;
  Cell begunAt;
  bool isDrag = false;  // it follows the finger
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
  FIELDS(GameController_25, moveBlock, numberText, signs, cells, caught)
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
    int a = random.between(10, 90), b = 0, c = 0, d = 0;
    const bool addsFirst = random.coin();
    if (addsFirst) {
      c = random.between(10, 90);
      do b = random.between(10, 90);
      while (b > a + c);
      d = a + c - b;
    } else {
      c = random.between(10, 80);
      b = random.between(a - c + 10, 90);
      if (b < 10) b = random.between(10, 90);
      d = b - a + c;
    }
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
    for (const auto& tile : moveBlock) tile->object().opacity = 1;
  }

  // The right number comes into its place.
  Routine beforeSign(bool /*right*/) override {
    co_await seconds(0.5);
    const Ref<Worded>& gap = numberText[hiddenAt()];
    gap->text = std::to_string(missing());
    punchScale(gap, 1.3).in(0.5);
    lively::note(4);
  }
  // After another answer the sum is worked out, and the table shows where the number stands.
  Routine showAnswer(bool right) override {
    for (Cell c : framed()) prove(cells[c.row * kLines + c.column]);
    prove(moveBlock[0], numberText[0]->object().parent()->parent());
    if (right) co_return;
    for (const auto& tile : moveBlock)
      if (!tile->isFrame()) fade(tile).to(0.25).in(0.3);
    const double half = 0.37;
    for (const auto& number : cells)
      if (number->text == std::to_string(missing())) {
        const Vec2 middle = number->position();
        prove(number);
        proof::markLine(
            {middle + Vec2(-half, half), middle + Vec2(half, half), middle + Vec2(half, -half), middle + Vec2(-half, -half), middle + Vec2(-half, half + 0.05)},
            style::numbers, 0.1);
      }
    co_await workOut();
  }

 private:
  // What two of the numbers make stands above them, and the others make it, too. The first two, or first what is added, so that no step goes
  // below nought.
  Routine workOut() {
    const auto [first, second, third, result] = question.numbers;
    const bool addsThird = !question.addsFirst && first < second;
    const int other = addsThird ? 2 : 1, left = addsThird ? 1 : 2;  // beside the first number, and the one that is left for the result
    const bool known = hiddenAt() == 3 || hiddenAt() == left;       // both numbers below the card
    const int last = hiddenAt() == 3 ? left : hiddenAt() == left ? 3 : hiddenAt() == 0 ? other : 0;
    auto hopBoth = [this](int a, int b) {
      for (int i : {a, b}) lively::hop(&numberText[i]->object());
    };
    const Vec2 from = numberText[0]->position() + Vec2(0, 0.78), to = numberText[other]->position() + Vec2(0, 0.78), middle = (from + to) / 2;
    known ? hopBoth(0, other) : hopBoth(left, 3);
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
    text->text = std::to_string(addsThird ? first + third : question.addsFirst ? first + second : first - second);
    lively::grow(card);
    lively::note(2);
    co_await seconds(0.9);
    lively::hop(card);
    lively::hop(&numberText[last]->object());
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
