#include "lessons/geometry/22_33_410_413_figures/figure_lesson.h"

#include "engine/scene/world.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/tutorial/tutorial_choose.h"
#include "lessons/geometry/pieces/figure_marks.h"

namespace {
constexpr int kLast = 7;  // column and row
constexpr const char* kPictures[] = {"shape:square:yellow", "shape:rectangle:yellow", "shape:parallelogram:yellow", "shape:right-triangle:yellow",
                                     "shape:triangle:yellow"};
}  // namespace

List<Vec2> FigureLesson::layout(int number) const {
  Random random(static_cast<std::uint64_t>(1000 * series + 100 * difficulty + number + 1));
  List<List<Vec2>> all;
  // No two of them cross. Where the first ones leave no room, others are tried.
  for (int tries = 0; all.count() < figures; ++tries) {
    if (tries % 100 == 99) all.clear();
    List<Vec2> one = randomFigure(random, kind(), kLast, isTilted(random));
    auto meets = [&](const List<Vec2>& other) { return crossings(one, other) > 0 || std::ranges::any_of(one, [&](Vec2 dot) { return other.has(dot); }); };
    if (std::ranges::none_of(all, meets)) all.push_back(one);
  }
  List<Vec2> dots;
  for (const List<Vec2>& one : all) dots.insert(dots.end(), one.begin(), one.end());
  return dots;
}

// Who watched the tutorial practises on its dots.
int FigureLesson::draw(Random& random) const { return TutorialChoose::ViewTutorial ? 0 : random.between(0, layouts() - 1); }

void FigureLesson::clearStage() {
  for (const auto& extra : extras_) destroy(extra);
  extras_.clear();
}

void FigureLesson::buildStage() {
  dots_ = layout(question);
  for (int i = 0; i < taps->dots.count(); ++i) {
    taps->dots[i]->setShown(i < dots_.count());
    if (i < dots_.count()) taps->dots[i]->object().moveTo(placeOf(dots_[i]));
  }
  exImg->picture = kPictures[static_cast<int>(kind())];
  guideText->hide();
  for (int i = 0; i < gradingImg.count(); ++i) {
    gradingImg[i]->setShown(i < figures);
    gradingImg[i]->picture = exImg->picture;
  }
  closed_ = 0;
  taps->open(corners(), figures);
}

void FigureLesson::Drawn() {
  int there = 0;
  while (taps->isComplete(there)) ++there;
  for (int i = 0; i < figures; ++i) gradingImg[i]->object().opacity = i < there ? 1 : 0.25f;
  if (there > closed_) {
    lively::hop(gradingImg[there - 1]);
    closed(there - 1);
  }
  closed_ = there;
}

List<Vec2> FigureLesson::cornersOf(const List<int>& figure) const {
  List<Vec2> all;
  for (int dot : figure) all.push_back(dots_[dot]);
  return all;
}

List<Vec2> FigureLesson::placesOf(int figure) const {
  List<Vec2> places;
  for (Vec2 dot : cornersOf(figure)) places.push_back(placeOf(dot));
  return places;
}

List<List<int>> FigureLesson::solution(const List<List<Vec2>>& there) const {
  List<List<int>> all;
  for (int first = 0; first < figures * corners(); first += corners()) {
    List<int> one;
    for (int i = 0; i < corners(); ++i) one.push_back(first + i);
    if (!isAmong(cornersOf(one), there)) all.push_back(one);
  }
  return all;
}

Ref<SceneObject> FigureLesson::put(const std::string& picture, Vec2 dot, double size) {
  Ref<SceneObject> made = makeObject(picture);
  extras_.push_back(made);
  made->moveTo(placeOf(dot));
  made->size = Vec2(size, size);
  Ref<Image> image = made->add<Image>();
  image->picture = picture;
  image->order = 3;
  lively::grow(made);
  return made;
}

void FigureLesson::putStars(int figure) {
  for (Vec2 corner : cornersOf(figure)) put("glowing-star", corner, 0.8);
}

void FigureLesson::mark(int figure) {
  const List<Vec2> corners = placesOf(figure);
  markRightAngles(corners);
  if (kind() != Figure::Rectangle && kind() != Figure::RightTriangle) markEqualSides(corners);
}

void FigureLesson::CheckResult() {
  if (!taps->isFull()) {
    guideText->show();
    guide_ = number().in(2).then([this] { guideText->hide(); });
    return;
  }
  bool right = true;
  for (int i = 0; i < figures; ++i) right = right && isRight(i);
  judge(right);
}

Routine FigureLesson::showFault(int figure) { co_await showMisfit(placesOf(figure), kind()); }

// One figure after another gets its mark. What was wrong shows why, and becomes one that could have been drawn.
Routine FigureLesson::showAnswer(bool right) {
  List<int> faults;
  List<List<Vec2>> there;
  for (int i = 0; i < figures; ++i) {
    const bool fits = taps->isFull() && isRight(i);
    if (fits)
      there.push_back(cornersOf(i));
    else
      faults.push_back(i);
    paint(i, fits ? style::right : style::wrong);
    gradingImg[i]->picture = fits ? "passed" : "try-again";
    lively::hop(gradingImg[i]);
    lively::note(fits ? i * 2 : 0);
    if (fits) shine(i);
    co_await seconds(0.5);
  }
  if (!right) {
    clearStage();
    for (int i : faults)
      if (taps->isFull()) co_await showFault(i);
    proof::clearMarks();
    List<List<int>> lines = taps->figures();
    const List<List<int>> others = solution(there);
    for (int i = 0; i < faults.count(); ++i) {
      const List<List<int>> drawn = linesOf(others[i]);
      lines.resize(static_cast<std::size_t>(figures * drawn.count()));
      std::ranges::copy(drawn, lines.begin() + faults[i] * drawn.count());
      paint(faults[i], style::right);
    }
    taps->draw(lines);
    for (int i : faults) fillFigure(placesOf(i));
    for (int i = 0; i < figures; ++i) {
      mark(i);
      lively::note(i * 2);
      co_await seconds(0.4);
    }
    co_await seconds(0.4);
  }
  prove(rectBoard, grid, taps->lines, taps->dots, extras_);
  co_await seconds(0.6);
}
