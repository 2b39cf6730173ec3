// Lesson 415: equal triangles laid round a point make a regular polygon.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

namespace {
constexpr double kNumber = 0.34;  // half the room of an angle's number, which keeps within its triangle

const std::string kAsked = "<size=64>?</size>";

double degreesOf(Vec2 way) { return std::atan2(way.y, way.x) / kDegree; }
std::string oneDecimal(double value) { return numberText(std::nearbyint(value * 10) / 10); }
// From the middle to the number, so that the triangle is wide enough there.
double awayFor(double angle, double least) { return std::max(least, kNumber / std::tan(std::clamp(angle, 15.0, 170.0) / 2 * kDegree)); }
}  // namespace

struct PolygonQuestion {
  int sides = 4;
  double reach = 3;       // from the middle to a corner
  bool asksBase = false;  // at Hard: the angle at the base, else that in the middle
  double centre() const { return 360.0 / sides; }
  double base() const { return 90 - centre() / 2; }
};

// A triangle round the middle, which tells its angle there and the length of its base.
class TriAngleLine : public Component {
 public:
  Ref<ShapeVisual> triLineRenderer, angleImg;
  Ref<Worded> angleText, sideLengthText;
  FIELDS(TriAngleLine, triLineRenderer, angleImg, angleText, sideLengthText)

  void DrawTriangle(Vec2 centre, Vec2 first, Vec2 second) {
    draw(centre, first, second);
    const Vec2 a = first - centre, b = second - centre, middle = (a + b) / 2;
    const double angle = std::abs(std::atan2(cross(a, b), dot(a, b))) / kDegree;
    angleImg->object().moveTo(centre);
    angleImg->from = static_cast<float>(degreesOf(cross(a, b) < 0 ? b : a));
    angleImg->sweep = static_cast<float>(angle);
    angleText->text = std::to_string(std::lround(angle));
    angleText->object().moveTo(centre + middle.unit() * awayFor(angle, 0.35 * middle.length()));
    sideLengthText->text = oneDecimal(distance(first, second));
    sideLengthText->object().moveTo(centre + middle);
    tells(true);
  }
  void drawLines(Vec2 centre, Vec2 first, Vec2 second) {
    draw(centre, first, second);
    triLineRenderer->colour = style::paper;
    tells(false);
  }

 private:
  void draw(Vec2 centre, Vec2 first, Vec2 second) {
    object().show();
    triLineRenderer->colour = style::sun;
    triLineRenderer->points.clear();
    for (Vec2 p : {centre, first, second}) triLineRenderer->points.push_back(triLineRenderer->object().toOwn(p));
  }
  void tells(bool on) {
    angleImg->setShown(on);
    angleText->object().setShown(on);
    sideLengthText->object().setShown(on);
  }
};
COMPONENT(TriAngleLine)

// Easy: the triangles are laid. Normal: the polygon is named. Hard: an angle is told.
class GameController_415 : public Asks<PolygonQuestion> {
 public:
  Ref<SceneObject> paper, centerPos, dotHandler;
  Ref<ShapeVisual> basicTriangle;
  List<Ref<TriAngleLine>> triangleLine;  // clockwise from the basic one
  Ref<ShapeVisual> centerAngleImg, innerAngleImg;
  Ref<Worded> centerAngleText, innerAngleText, basicSideLenthText;
  Ref<Image> exImg;
  Ref<SceneObject> easyPanel, normalPanel, hardPanel;
  List<Ref<Button>> names;
  Ref<Worded> numberPadText;
  Ref<ShapeVisual> whole;  // a half circle, which a triangle's three corners fill
  FIELDS(GameController_415, paper, centerPos, dotHandler, basicTriangle, triangleLine, centerAngleImg, innerAngleImg, centerAngleText, innerAngleText,
         basicSideLenthText, exImg, easyPanel, normalPanel, hardPanel, names, numberPadText, whole)
  ACTIONS(GameController_415, Dragged, Dropped, RemoveDrawingTriangle, EasyAnswerCheck, NormalAnswerCheck, HardAnswerCheck)

  // The next triangle reaches from the last corner to the finger. Wherever it is let go, it becomes as large as the others.
  void Dragged() { triangleLine[triNum_]->DrawTriangle(centre(), corner(triNum_ + 1), dotHandler->position()); }
  void Dropped() {
    triangleLine[triNum_]->DrawTriangle(centre(), corner(triNum_ + 1), corner(triNum_ + 2));
    lively::note(++triNum_);
    placeHandle();
  }
  void RemoveDrawingTriangle() {
    for (const auto& triangle : triangleLine) triangle->object().hide();
    triNum_ = 0;
    placeHandle();
  }
  void EasyAnswerCheck() { judge(isComplete()); }
  void NormalAnswerCheck(int sides) { judge(sides == question.sides); }
  // Digits and the clear key also work after Enter, until the next question.
  void HardAnswerCheck(std::string key) {
    std::string& entry = numberPadText->text;
    if (isBeingRead()) return;
    if (key == "Clear")
      entry.clear();
    else if (key != "Enter")
      entry += entry.size() < 3 ? key : "";
    else if (isOpen() && !entry.empty())
      judge(toInt(entry) == std::lround(question.asksBase ? question.base() : question.centre()));
  }
  bool isAnswered() const override { return difficulty == Easy ? isComplete() : !numberPadText->text.empty(); }

 protected:
  PolygonQuestion draw(Random& random) const override {
    static const List<int> sides{4, 5, 6, 8, 12};
    PolygonQuestion q{random.pick(sides), random.real(2.5, 3.6)};
    q.asksBase = q.sides != 8 && random.coin();  // the octagon's is no whole number
    return q;
  }
  PolygonQuestion forShow() const override { return {4, 3}; }

  void prepare() override {
    easyPanel->setShown(difficulty == Easy);
    normalPanel->setShown(difficulty == Normal);
    hardPanel->setShown(difficulty == Hard);
    verdictDelay = difficulty == Easy ? 0 : 2.5;
  }
  void buildStage() override {
    exImg->picture = pictureOf(question.sides);
    for (const auto& name : names) name->say(name->phrase);
    numberPadText->text.clear();
    RemoveDrawingTriangle();
    const Vec2 left = corner(0), right = corner(1), inwards = (centre() + left) / 2 - right;
    basicTriangle->points.clear();
    for (Vec2 p : {centre(), left, right}) basicTriangle->points.push_back(basicTriangle->object().toOwn(p));
    centerAngleImg->object().moveTo(centre());
    centerAngleImg->from = static_cast<float>(degreesOf(right - centre()));
    centerAngleImg->sweep = static_cast<float>(question.centre());
    centerAngleText->object().moveTo(centre() + Vec2(0, awayFor(question.centre(), 0.6)));
    innerAngleImg->object().moveTo(right);
    innerAngleImg->from = 180;
    innerAngleImg->sweep = static_cast<float>(question.base());
    innerAngleText->object().moveTo(right + inwards * std::max(0.31, (question.sides == 8 ? 1 : 0.82) / inwards.length()));  // beside the handle; 67.5 is wide
    basicSideLenthText->object().moveTo((left + right) / 2 + Vec2(0, 0.3));
    basicSideLenthText->text = oneDecimal(distance(left, right));
    tellAngles(difficulty == Hard);
  }
  Routine beforeSign(bool right) override {
    if (difficulty == Easy) co_return;
    for (int i = 0; i < question.sides - 1; ++i) triangleLine[i]->drawLines(centre(), corner(i + 1), corner(i + 2));
    tellAngles(false);
    lively::note(right ? 4 : 0);
    for (const auto& name : names)
      if (!right && difficulty == Normal && toInt(name->value) == question.sides) name->text = joined("<color=#FF0000>", name->text, "</color>"), prove(name);
  }
  // The gap that is left; or the triangle's corners fill half a circle.
  Routine showAnswer(bool right) override {
    prove(paper, basicTriangle, triangleLine, centerAngleImg, innerAngleImg, centerAngleText, innerAngleText, basicSideLenthText);
    if (right) co_return;
    if (difficulty == Easy) markGap();
    if (difficulty == Hard) {
      prove(whole);
      co_await fillHalfCircle();
    }
  }

 private:
  static std::string pictureOf(int sides) {
    return sides == 4   ? "shape:square:yellow"
           : sides == 5 ? "shape:pentagon:yellow"
           : sides == 6 ? "shape:hexagon:yellow"
           : sides == 8 ? "shape:octagon:yellow"
                        : "shape:dodecagon:yellow";
  }
  bool isComplete() const { return triNum_ == question.sides - 1; }
  Vec2 centre() const { return centerPos->position(); }
  // The basic triangle's left one is 0; the others follow clockwise.
  Vec2 corner(int i) const { return centre() + turned({question.reach, 0}, 90 + question.centre() * (0.5 - i)); }
  void placeHandle() {
    dotHandler->moveTo(corner(triNum_ + 1));
    dotHandler->setShown(difficulty == Easy && !isComplete());
  }
  void tellAngles(bool asks) {
    centerAngleText->text = asks && !question.asksBase ? kAsked : numberText(question.centre());
    innerAngleText->text = asks && question.asksBase ? kAsked : numberText(question.base());
  }
  void markGap() {
    Ref<ShapeVisual> gap = proof::mark("Gap")->add<ShapeVisual>();
    gap->object().moveTo(centre());
    gap->object().size = Vec2(2, 2) * (question.reach * 0.8);
    gap->kind = ShapeVisual::Pie;
    gap->colour = style::wrong;
    gap->from = static_cast<float>(degreesOf(corner(0) - centre()));
    gap->sweep = static_cast<float>(360 - question.centre() * (triNum_ + 1));
    lively::grow(gap);
    lively::note(0);
  }
  // The first triangle's corners, side by side.
  Routine fillHalfCircle() {
    const double base = question.base(), middle = question.centre();
    struct {
      const Ref<ShapeVisual>& arc;
      Vec2 at;
      double from, sweep;
    } const angles[] = {
        {innerAngleImg, corner(1), 180, base}, {centerAngleImg, centre(), centerAngleImg->from, middle}, {innerAngleImg, corner(0), -base, base}};
    double laid = 0;
    for (const auto& angle : angles) {
      Ref<SceneObject> copy = proof::copyOf(angle.arc);
      copy->opacity = 1;
      copy->get<ShapeVisual>()->from = static_cast<float>(angle.from);
      copy->moveTo(angle.at);
      run(proof::layOver(copy, whole->position(), laid - angle.from, 2.4 / copy->size.x));
      laid += angle.sweep;
      co_await seconds(0.5);
    }
    co_await seconds(0.5);
  }
  int triNum_ = 0;  // laid by the child
};
COMPONENT(GameController_415)
