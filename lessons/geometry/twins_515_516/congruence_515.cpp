// Lesson 515: a figure's twin is drawn; two of its sides are there. At Hard both lie on a round board.
#include "lessons/geometry/twins_515_516/twins.h"

class GameController_515b : public TwinsLesson {
 public:
  Ref<SceneObject> rectBoard, circleBoard;
  FIELDS(GameController_515b, rectBoard, circleBoard)

 protected:
  static constexpr int kSpokes = 24;
  static constexpr double kRings[] = {0, 2.2, 3, 3.8};
  static Vec2 peg(Vec2 ringAndSpoke) { return turned({kRings[static_cast<int>(ringAndSpoke.x)], 0}, 360.0 / kSpokes * ringAndSpoke.y); }

  // On the round board a dot is a ring and a spoke.
  Vec2 placeOf(Vec2 dot) const override { return difficulty == Hard ? middle->position() + peg(dot) : TwinsLesson::placeOf(dot); }
  int dotAt(Vec2 dot) const override { return difficulty == Hard ? static_cast<int>((dot.x - 1) * kSpokes + dot.y) : TwinsLesson::dotAt(dot); }
  bool isClosed(bool other) const override { return !other; }

  void prepare() override {
    rectBoard->setShown(difficulty != Hard);
    circleBoard->setShown(difficulty == Hard);
    for (int i = 0; i < taps->dots.count(); ++i) {
      bool there = difficulty != Hard || i < 3 * kSpokes;
      taps->dots[i]->setShown(there);
      if (!there || difficulty != Hard) continue;
      Vec2 dot(i / kSpokes + 1, i % kSpokes);
      taps->dots[i]->object().moveTo(placeOf(dot));
      taps->dots[i]->get<CircleCollider>()->radius = 0.13 * kRings[i / kSpokes + 1];  // its neighbours are as near
    }
  }

  TwinsQuestion draw(Random& random) const override {
    int corners = random.between(4, 6);
    if (difficulty == Hard) return onPegs(random, corners);
    List<Vec2> figure = randomOutline(random, corners, {0, 0}, {4, 4}), twin;
    // Its twin stands in another quarter of the board, at Normal turned or mirrored.
    int turns = difficulty == Normal ? random.between(1, 3) : 0;
    bool mirrored = difficulty == Normal && random.coin();
    Vec2 quarter = random.coin() ? Vec2(6, 6) : random.coin() ? Vec2(6, 0) : Vec2(0, 6);
    for (Vec2 p : figure) {
      for (int i = 0; i < turns; ++i) p = {4 - p.y, p.x};
      if (mirrored) p.x = 4 - p.x;
      twin.push_back(p + quarter);
    }
    return withHint(figure, twin);
  }
  TwinsQuestion forShow() const override {
    if (difficulty == Hard) return {{{3, 0}, {3, 4}, {2, 8}, {1, 2}}, {{2, 20}, {1, 14}, {3, 12}}, {{3, 12}, {3, 16}, {2, 20}}, {}};
    return {{{1, 1}, {4, 1}, {4, 4}, {1, 3}}, {{10, 4}, {7, 3}, {7, 1}}, {{7, 1}, {10, 1}, {10, 4}}, {}};
  }

 private:
  // Two sides are given; the rest runs from one end of them to the other.
  static TwinsQuestion withHint(const List<Vec2>& figure, const List<Vec2>& twin) {
    int last = twin.count() - 1;
    return {figure, {twin[last - 1], twin[last], twin[0]}, List<Vec2>(twin.begin(), twin.begin() + last), {}};
  }
  static TwinsQuestion onPegs(Random& random, int corners) {
    while (true) {
      List<int> spokes = random.distinct(corners, 0, 11);
      std::ranges::sort(spokes);
      List<Vec2> figure, twin;
      for (int spoke : spokes) {
        figure.push_back(Vec2(random.between(1, 3), spoke));
        twin.push_back(Vec2(figure.back().x, spoke + 12));
      }
      bool bends = true;
      for (int i = 0; i < corners; ++i) {
        Vec2 a = peg(figure[i]), b = peg(figure[(i + 1) % corners]), c = peg(figure[(i + 2) % corners]);
        bends = bends && std::abs(cross(b - a, c - b)) > 0.4;
      }
      if (bends) return withHint(figure, twin);
    }
  }
};
COMPONENT(GameController_515b)
