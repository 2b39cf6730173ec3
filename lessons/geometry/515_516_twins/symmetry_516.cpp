// Lesson 516: the line of a figure's symmetry, the centre of two figures, and the second half of one.
#include "lessons/geometry/515_516_twins/twins.h"

namespace {
// Whether a mirror turns the outline into itself. The mirrors are the four lines through its middle that lead from dot to dot.
bool isSymmetric(const List<Vec2>& outline, int mirror) {
  Vec2 least = outline[0], most = outline[0];
  for (Vec2 p : outline) {
    least = {std::min(least.x, p.x), std::min(least.y, p.y)};
    most = {std::max(most.x, p.x), std::max(most.y, p.y)};
  }
  Vec2 middle = (least + most) / 2;
  return std::ranges::all_of(outline, [&](Vec2 p) {
    Vec2 q = p - middle, image[] = {{-q.x, q.y}, {q.x, -q.y}, {q.y, q.x}, {-q.y, -q.x}};
    return outline.has(middle + image[mirror]);
  });
}
}  // namespace

class GameController_515 : public TwinsLesson {
 protected:
  bool isClosed(bool) const override { return difficulty != Hard; }
  JoinedLine::How joins() const override { return difficulty == Hard ? JoinedLine::Tapped : JoinedLine::Drawn; }

  List<Vec2> half(int which) const override {
    if (difficulty == Normal) return which == 0 ? question.figure : question.other;
    if (difficulty == Hard) return which == 0 ? question.figure : question.answer;
    // The outline runs along one half, then back along the other.
    int ends[] = {question.figure.find(question.answer[0]), question.figure.find(question.answer[1])};
    List<Vec2> corners;
    for (int i = ends[which]; i != ends[1 - which]; i = (i + 1) % question.figure.count()) corners.push_back(question.figure[i]);
    corners.push_back(question.answer[1 - which]);
    return corners;
  }
  // Folded over the line, or turned round the centre.
  List<Vec2> carried(bool byChild) const override {
    const List<Vec2> by = byChild ? mine->places() : placesOf(difficulty == Hard ? question.marked : question.answer);
    if (by.count() < (difficulty == Easy ? 2 : 1) || (byChild && difficulty == Hard)) return {};
    List<Vec2> corners;
    for (Vec2 dot : half(0)) {
      const Vec2 corner = placeOf(dot), along = difficulty == Easy ? (by[1] - by[0]).unit() : Vec2();
      corners.push_back((by[0] + along * ::dot(corner - by[0], along)) * 2 - corner);
    }
    return corners;
  }

  TwinsQuestion make(Random& random) const override {
    return difficulty == Easy ? mirrored(random) : difficulty == Normal ? turnedRound(random) : halved(random);
  }
  TwinsQuestion forShow() const override {
    if (difficulty == Easy) return {{{5, 1}, {8, 4}, {5, 9}, {2, 4}}, {}, {{5, 1}, {5, 9}}, {}};
    if (difficulty == Normal) return {{{1, 4}, {3, 4}, {2, 7}}, {{9, 6}, {7, 6}, {8, 3}}, {{5, 5}}, {}};
    return {{{5, 9}, {2, 7}, {5, 1}}, {}, {{5, 1}, {8, 3}, {5, 9}}, {{5, 5}}};
  }

 private:
  // One line of symmetry only, which begins and ends in a corner.
  static TwinsQuestion mirrored(Random& random) {
    const int count = random.between(1, 3);
    while (true) {
      int low = random.between(0, 3), high = random.between(7, 10);
      List<int> rows = random.distinct(count, low, high);
      std::ranges::sort(rows);
      List<Vec2> half;
      for (int row : rows) half.push_back(Vec2(random.between(1, 4), row));
      TwinsQuestion q{{Vec2(5, low)}, {}, {Vec2(5, low), Vec2(5, high)}, {}};
      for (Vec2 p : half) q.figure.push_back(Vec2(5 + p.x, p.y));
      q.figure.push_back(Vec2(5, high));
      for (int i = half.count() - 1; i >= 0; --i) q.figure.push_back(Vec2(5 - half[i].x, half[i].y));
      if (!isShapely(q.figure) || isSymmetric(q.figure, 1) || isSymmetric(q.figure, 2) || isSymmetric(q.figure, 3)) continue;
      if (random.coin())  // lying
        for (List<Vec2>* dots : {&q.figure, &q.answer})
          for (Vec2& dot : *dots) std::swap(dot.x, dot.y);
      return q;
    }
  }
  static TwinsQuestion turnedRound(Random& random) {
    Vec2 centre(random.between(4, 6), random.between(4, 6));
    TwinsQuestion q{randomOutline(random, random.between(3, 5), {std::max(0.f, 2 * centre.x - 10), std::max(0.f, 2 * centre.y - 10)},
                                  {centre.x - 1, std::min(10.f, 2 * centre.y)}),
                    {},
                    {centre},
                    {}};
    for (Vec2 p : q.figure) q.other.push_back(centre * 2 - p);
    return q;
  }
  static TwinsQuestion halved(Random& random) {
    const Vec2 centre(5, 5);
    const int count = random.between(1, 3);
    while (true) {
      Vec2 end(random.between(3, 7), random.between(8, 10));
      List<int> rows = random.distinct(count, 10 - static_cast<int>(end.y) + 1, static_cast<int>(end.y) - 1);
      std::ranges::sort(rows, std::greater());
      TwinsQuestion q{{end}, {}, {}, {centre}};
      for (int row : rows) q.figure.push_back(Vec2(random.between(0, 2), row));
      q.figure.push_back(centre * 2 - end);
      for (Vec2 p : q.figure) q.answer.push_back(centre * 2 - p);
      List<Vec2> whole = q.figure;
      whole.insert(whole.end(), q.answer.begin() + 1, q.answer.end() - 1);
      if (isShapely(whole)) return q;
    }
  }
};
COMPONENT(GameController_515)
