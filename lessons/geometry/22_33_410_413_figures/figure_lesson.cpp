/*
 * Runs lessons in which figures are drawn by joining dots. A question is just a number, from which
 * the layout of the dots is worked out. While it is open, the small pictures show how many figures
 * are complete. Handing in judges them all; before the sign they are sorted into right and wrong
 * ones, and the answer uses these two lists to show what is amiss and what could have been drawn.
 */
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
  // The seed is fixed, so a number brings the same dots each time: series 1, difficulty 2 and
  // number 3 give 1204.
  Random random(static_cast<std::uint64_t>(1000 * series + 100 * difficulty + number + 1));
  List<List<Vec2>> all;
  // No two of them cross. Where the first ones leave no room, others are tried.
  for (int tries = 0; all.count() < figures; ++tries) {
    if (tries % 100 == 99) all.clear();
    List<Vec2> one = randomFigure(random, kind(), kLast, isTilted(random));
    // A shared corner counts as meeting too, so no dot belongs to two figures.
    auto meets = [&](const List<Vec2>& other) { return crossings(one, other) > 0 || std::ranges::any_of(one, [&](Vec2 dot) { return other.has(dot); }); };
    if (std::ranges::none_of(all, meets)) all.push_back(one);
  }
  List<Vec2> dots;
  // The corners of one figure stay side by side, and solution() relies on that.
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
  guideText->object().parent()->hide();
  for (int i = 0; i < gradingImg.count(); ++i) {
    gradingImg[i]->setShown(i < figures);
    gradingImg[i]->picture = exImg->picture;
  }
  closed_ = 0;
  taps->open(corners(), figures);
}

void FigureLesson::Drawn() {
  if (!isOpen()) return;  // the marks of what was handed in stay
  // Counts from the first figure on and stops at the first that isn't complete.
  int there = 0;
  while (taps->isComplete(there)) ++there;
  for (int i = 0; i < figures; ++i) gradingImg[i]->object().opacity = i < there ? 1 : 0.25f;
  // Only a rise is greeted. When lines are taken away the lower count is kept below, so completing
  // the figure again is greeted again.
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

List<Vec2> FigureLesson::placesOf(const List<Vec2>& dots) const {
  List<Vec2> places;
  for (Vec2 dot : dots) places.push_back(placeOf(dot));
  return places;
}

List<List<int>> FigureLesson::solution(const List<List<Vec2>>& there) const {
  List<List<int>> all;
  // With three corners the second figure is made of dots 3, 4 and 5. Figures that are there
  // already are left out.
  for (int first = 0; first < figures * corners(); first += corners()) {
    List<int> one;
    for (int i = 0; i < corners(); ++i) one.push_back(first + i);
    if (!isAmong(cornersOf(one), there)) all.push_back(one);
  }
  return all;
}

Ref<SceneObject> FigureLesson::put(const std::string& picture, Vec2 dot, double size) {
  Ref<SceneObject> made = makeObject(picture);
  // Kept in the list so that clearStage() can destroy it.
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
  const List<Vec2> corners = placesOf(cornersOf(figure));
  if (corners.empty()) return;  // its lines don't meet
  markRightAngles(corners);
  if (kind() != Figure::Rectangle && kind() != Figure::RightTriangle) markEqualSides(corners);
}

// For two seconds. Another one takes the place of the words, not more time.
void FigureLesson::guide(const char* phrase) {
  guideText->say(phrase);
  const Ref<SceneObject> paper = guideText->object().parent();
  if (paper->isShown()) return;
  paper->show();
  guide_ = number().in(2).then([paper] { paper->hide(); });
}

void FigureLesson::SubmissionProcessing() {
  // Once judged, nothing is judged again: there is either a hint or, where the child may clear
  // what was handed in, no response at all.
  if (!isOpen()) return clearsSubmitted() ? void() : guide("Geometry-Triangles-410_obj_413_410_33_submitGuideText2");
  if (isBeingRead()) return;
  if (!taps->isFull()) return guide("Geometry-Triangles-410_obj_413_410_33_submitGuideText");
  bool right = true;
  for (int i = 0; i < figures; ++i) right = right && isRight(i);
  judge(right);
}

void FigureLesson::Clear() {
  if (!isOpen() && !clearsSubmitted()) return guide("Geometry-Triangles-410_obj_413_410_33_submitGuideText2");
  if (isBeingRead()) return;
  if (!isOpen()) {  // what was drawn on the figures goes with them
    clearStage();
    proof::clearMarks();
  }
  taps->clear();
}

// All figures get their marks at once.
Routine FigureLesson::beforeSign(bool right) {
  // showAnswer() reads both lists, so they have to be filled here before it runs.
  faults_.clear();
  rightOnes_.clear();
  for (int i = 0; i < figures; ++i) {
    // If the lines aren't all drawn, every figure counts as wrong and isRight() isn't asked.
    const bool fits = taps->isFull() && isRight(i);
    if (fits)
      rightOnes_.push_back(cornersOf(i));
    else
      faults_.push_back(i);
    paint(i, fits ? style::right : style::wrong);
    gradingImg[i]->picture = fits ? "passed" : "try-again";
    lively::hop(gradingImg[i]);
    if (fits) shine(i);
  }
  lively::note(right ? 4 : 0);
  co_return;
}

Routine FigureLesson::showFault(int figure) { co_await showMisfit(placesOf(cornersOf(figure)), kind()); }

// What keeps the wrong ones from being what they should be, and then beside the child's lines what could have been drawn.
Routine FigureLesson::showAnswer(bool right) {
  prove(rectBoard, grid, taps->lines, taps->dots, gradingImg, extras_);
  if (right) co_return;
  clearStage();
  // Marks beyond this number come from the faults and go before the solutions are drawn.
  const int kept = proof::marks().count();
  // The faults are all started first and then waited for, so together they take as long as the
  // longest one.
  List<Ticket> shown;
  for (int i : faults_)
    if (taps->isFull()) shown.push_back(run(showFault(i)));
  for (const Ticket& fault : shown) co_await finished(fault);
  proof::clearMarks(kept);
  // What the child got right is left out, so no solution is drawn over it.
  List<List<int>> others = solution(rightOnes_);
  for (int i : faults_) {
    if (others.empty()) break;
    // Without full lines there is nothing to compare. Each solution then shares 0 dots, and the
    // first one is taken.
    const List<int> dots = taps->isFull() ? dotsOf(i) : List<int>();
    auto common = [&](const List<int>& other) { return std::ranges::count_if(other, [&](int dot) { return dots.has(dot); }); };
    // The solution that shares the most dots wins: for a drawn 0, 1, 5, the figure 0, 1, 2 shares
    // two and 3, 4, 5 only one.
    const auto nearest = std::ranges::max_element(others, {}, common);
    const List<Vec2> places = placesOf(cornersOf(*nearest));
    // Two wrong figures must not get the same solution. The places are worked out before this, as
    // nearest can't be used afterwards.
    others.erase(nearest);
    fillFigure(places);
    Ref<LineVisual> outline = proof::markLine(places, style::right, 0.1);
    outline->closed = true;
    outline->dash = 0.25f, outline->gap = 0.15f;
  }
  lively::note(4);
  co_await seconds(1.2);
}
