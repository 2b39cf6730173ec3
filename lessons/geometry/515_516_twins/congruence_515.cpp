// Lesson 515: a figure's twin is drawn; two of its sides are there. At Hard both lie on a round board.
#include "lesson/pieces/circle_board.h"
#include "lessons/geometry/515_516_twins/twins.h"

namespace {
constexpr int kSpokes = CircleBoard::kSpokes;

// Whether only one pair of the figure's sides is like these two, so that there is one twin to them.
bool belongsOnce(const List<Vec2>& sides, const List<Vec2>& figure) {
  auto same = [](Vec2 a, Vec2 b, Vec2 c, Vec2 d) { return std::abs(distance(a, b) - distance(c, d)) < 0.01; };
  int times = 0, n = figure.count();
  for (int i = 0; i < n; ++i)
    for (int way : {1, n - 1}) {
      Vec2 a = figure[i], b = figure[(i + way) % n], c = figure[(i + 2 * way) % n];
      times += same(a, b, sides[0], sides[1]) && same(b, c, sides[1], sides[2]) && same(a, c, sides[0], sides[2]);
    }
  return times == 1;
}
}  // namespace

class GameController_515b : public TwinsLesson {
 public:
  Ref<SceneObject> rectBoard;
  Ref<CircleBoard> circleBoard;
  FIELDS(GameController_515b, rectBoard, circleBoard)

 protected:
  // On the round board a dot is a ring and a spoke.
  Vec2 placeOf(Vec2 dot) const override {
    return difficulty == Hard ? circleBoard->peg(static_cast<int>(dot.x), static_cast<int>(dot.y)) : TwinsLesson::placeOf(dot);
  }
  int dotAt(Vec2 dot) const override {
    if (difficulty != Hard) return TwinsLesson::dotAt(dot);
    return dot.x == 0 ? 0 : static_cast<int>((dot.x - 1) * kSpokes + dot.y) + 1;
  }
  bool isClosed(bool other) const override { return !other; }
  List<Vec2> half(int which) const override {
    if (which == 0) return question.figure;
    List<Vec2> twin = question.answer;
    twin.push_back(question.other[1]);
    return twin;
  }
  List<Vec2> carried(bool byChild) const override { return byChild ? List<Vec2>() : placesOf(half(1)); }

  void prepare() override {
    rectBoard->setShown(difficulty != Hard);
    circleBoard->setShown(difficulty == Hard);
    if (difficulty != Hard) return;
    for (const auto& dot : mine->dots) dot->hide();
    for (int ring = 0; ring < CircleBoard::kRings; ++ring)
      for (int spoke = 0; spoke < (ring == 0 ? 1 : kSpokes); ++spoke) {
        const auto& dot = mine->dots[dotAt(Vec2(ring, spoke))];
        dot->show();
        dot->moveTo(circleBoard->peg(ring, spoke));
        if (ring > 0) dot->get<CircleCollider>()->radius = distance(circleBoard->peg(ring, 0), circleBoard->peg(ring, 1)) / 2;  // its neighbours are as near
      }
  }

  TwinsQuestion make(Random& random) const override {
    while (true) {
      int corners = random.between(4, 6);
      auto [figure, twin] = difficulty == Hard ? onPegs(random, corners) : onDots(random, corners);
      int last = corners - 1;
      List<Vec2> hint = {twin[last - 1], twin[last], twin[0]}, places[2];
      for (Vec2 dot : hint) places[0].push_back(placeOf(dot));
      for (Vec2 dot : figure) places[1].push_back(placeOf(dot));
      // Two sides are given; the rest runs from one end of them to the other.
      if (isShapely(places[1]) && belongsOnce(places[0], places[1])) return {figure, hint, List<Vec2>(twin.begin(), twin.begin() + last), {}};
    }
  }
  TwinsQuestion forShow() const override {
    if (difficulty == Hard) return {{{3, 1}, {3, 5}, {3, 9}, {1, 11}}, {{3, 21}, {1, 23}, {3, 13}}, {{3, 13}, {3, 17}, {3, 21}}, {}};
    return {{{1, 1}, {4, 1}, {4, 4}, {1, 3}}, {{10, 4}, {7, 3}, {7, 1}}, {{7, 1}, {10, 1}, {10, 4}}, {}};
  }

 private:
  using Twins = std::pair<List<Vec2>, List<Vec2>>;
  // The twin stands in another quarter of the board, at Normal turned or mirrored.
  Twins onDots(Random& random, int corners) const {
    List<Vec2> figure = randomOutline(random, corners, {0, 0}, {4, 4}), twin;
    int turns = difficulty == Normal ? random.between(1, 3) : 0;
    bool mirrored = difficulty == Normal && random.coin();
    const List<Vec2> quarters{{6, 6}, {6, 0}, {0, 6}};
    Vec2 quarter = random.pick(quarters);
    for (Vec2 p : figure) {
      for (int i = 0; i < turns; ++i) p = {4 - p.y, p.x};
      if (mirrored) p.x = 4 - p.x;
      twin.push_back(p + quarter);
    }
    return {figure, twin};
  }
  // In the other half of the round board, turned or mirrored.
  static Twins onPegs(Random& random, int corners) {
    List<int> spokes = random.distinct(corners, 0, 11);
    std::ranges::sort(spokes);
    bool mirrored = random.coin();
    Twins twins;
    for (int spoke : spokes) {
      int ring = random.between(1, 3);
      twins.first.push_back(Vec2(ring, spoke));
      twins.second.push_back(Vec2(ring, mirrored ? 23 - spoke : spoke + 12));
    }
    return twins;
  }
};
COMPONENT(GameController_515b)
