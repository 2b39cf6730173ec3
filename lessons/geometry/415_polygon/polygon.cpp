// Lesson 415: equal triangles laid round a point make a regular polygon.
#include "engine/base/numbers.h"
#include "engine/scene/canvas.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "lesson/keys/number_boxes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

struct PolygonQuestion {
  int sides = 4;
  int tenths = 30;        // from the middle to a corner
  bool asksBase = false;  // at Hard: the angle at the base, else that in the middle
  double centre() const { return 360.0 / sides; }
  double base() const { return 90 - centre() / 2; }
  bool operator==(const PolygonQuestion&) const = default;
};

// Easy: the triangles are laid. Normal: the polygon is named. Hard: an angle is told.
class GameController_415 : public Asks<PolygonQuestion> {
 public:
  Ref<SceneObject> paper, centerPos, dotHandler;
  List<Ref<ShapeVisual>> triangleLine;  // the first one is there from the start
  Ref<ShapeVisual> centerAngleImg, innerAngleImg;
  Ref<Worded> innerAngleText, basicSideLenthText;
  List<Ref<Worded>> angleText;  // in the middle, one for each triangle
  Ref<Image> exImg;
  Ref<SceneObject> easyPanel, normalPanel, hardPanel;
  List<Ref<Button>> names;
  Ref<NumberBoxes> number;
  Ref<ShapeVisual> whole;  // a half circle, which a triangle's three corners fill
  FIELDS(GameController_415, paper, centerPos, dotHandler, triangleLine, centerAngleImg, innerAngleImg, innerAngleText, basicSideLenthText, angleText, exImg,
         easyPanel, normalPanel, hardPanel, names, number, whole)
  ACTIONS(GameController_415, Dragged, Dropped, RemoveDrawingTriangle, NormalAnswerCheck)

  // Each triangle that the handle has passed by half lies there.
  void Dragged() {
    Vec2 way = dotHandler->position() - centerPos->position();
    double passed = std::fmod(firstCorner() - std::atan2(way.y, way.x) * 180 / std::numbers::pi + 720, 360);
    int laid = std::min(static_cast<int>(std::lround(passed / question.centre())), question.sides - 1);
    if (std::abs(laid - laid_) <= 2) lay(laid);
  }
  void Dropped() { dotHandler->moveTo(corner(laid_ + 1)); }
  void RemoveDrawingTriangle() {
    lay(0);
    Dropped();
  }
  void CheckResult() override {
    if (difficulty == Easy) return judge(laid_ == question.sides - 1);
    double asked = question.asksBase ? question.base() : question.centre();
    judge(number->value() == static_cast<int>(asked));
  }
  bool isAnswered() const override { return laid_ == question.sides - 1; }
  void NormalAnswerCheck(int sides) {
    named_ = sides;
    judge(sides == question.sides);
  }

 protected:
  PolygonQuestion draw(Random& random) const override {
    static const List<int> sides{4, 5, 6, 8, 12};
    PolygonQuestion q{random.pick(sides), random.between(25, 36)};
    q.asksBase = q.sides != 8 && random.coin();  // the octagon's is no whole number
    return q;
  }
  PolygonQuestion forShow() const override { return {4, 30}; }

  void prepare() override {
    easyPanel->setShown(difficulty == Easy);
    normalPanel->setShown(difficulty == Normal);
    hardPanel->setShown(difficulty == Hard);
    dotHandler->setShown(difficulty == Easy);
    home_ = centerPos->position();
  }
  void buildStage() override {
    exImg->picture = pictureOf(question.sides);
    for (const auto& name : names) {
      name->chosen = false;
      name->colour = style::white;
    }
    bool hard = difficulty == Hard;
    centerAngleImg->from = firstCorner();
    centerAngleImg->sweep = question.centre();
    innerAngleImg->from = -question.base();
    innerAngleImg->sweep = question.base();
    enlarge(difficulty == Easy ? 0 : 1);
    Dropped();
    basicSideLenthText->text = numberText(std::nearbyint(distance(corner(0), corner(1)) / zoom_ * 10) / 10);
    innerAngleText->text = hard && question.asksBase ? "?" : joined(numberText(question.base()), "°");
    if (hard) number->open();
  }
  // The triangles are counted, and that many sides the polygon has; or a triangle's corners fill half a circle.
  Routine showAnswer(bool right) override {
    dotHandler->hide();
    if (zoom_ > 1) co_await finished(Component::number().from(1).to(0).in(0.6).ease(Ease::CubicInOut).each([this](double share) { enlarge(share); }));
    for (int i = laid_; i < question.sides; ++i) {
      lay(i);
      for (int k = 0; k <= i && difficulty == Normal; ++k) write(k, std::to_string(k + 1));
      co_await seconds(std::min(0.35, 2.4 / question.sides));
    }
    if (difficulty == Hard) co_await fillHalfCircle();
    if (difficulty != Normal) write(0, joined(numberText(question.centre()), "°"));
    innerAngleText->text = joined(numberText(question.base()), "°");
    if (difficulty == Hard && !right) number->show(static_cast<int>(question.asksBase ? question.base() : question.centre()));
    prove(paper, triangleLine, centerAngleImg, innerAngleImg, angleText, innerAngleText, basicSideLenthText);
    if (difficulty == Normal)
      for (const auto& name : names) {
        int sides = toInt(name->value);
        name->chosen = sides == question.sides;
        if (name->chosen)
          lively::hop(name), prove(name);
        else if (sides == named_)
          name->colour = style::wrong;
      }
    if (difficulty == Hard) prove(number->boxes);
    co_await seconds(1);
    dotHandler->setShown(difficulty == Easy);
  }

 private:
  static std::string pictureOf(int sides) {
    return sides == 4   ? "shape:square:yellow"
           : sides == 5 ? "shape:pentagon:yellow"
           : sides == 6 ? "shape:hexagon:yellow"
           : sides == 8 ? "shape:octagon:yellow"
                        : "shape:dodecagon:yellow";
  }
  double firstCorner() const { return 90 - question.centre() / 2; }  // degrees; the others follow clockwise
  Vec2 corner(int i) const { return centerPos->position() + turned({radius() * zoom_, 0}, 90 + question.centre() * (0.5 - i)); }
  double radius() const { return question.tenths / 10.0; }
  double height() const { return radius() * std::cos(question.centre() / 2 * kDegree); }  // of a triangle
  // One triangle alone fills the paper (1), until it gets its place in the polygon (0).
  void enlarge(double share) {
    constexpr double kWide = 5.6, kHigh = 6.4;
    const double most = std::max(1.0, std::min(kHigh / height(), kWide / (2 * radius() * std::sin(question.centre() / 2 * kDegree))));
    zoom_ = 1 + (most - 1) * share;
    centerPos->moveTo(home_ - Vec2(0, height() * most / 2 * share));
    lay(0);
    innerAngleImg->object().moveTo(corner(0));  // the handle lies on the other one
    innerAngleText->object().moveTo(corner(0) + Vec2(-0.65, 0.4));
    basicSideLenthText->object().moveTo((corner(0) + corner(1)) / 2 + Vec2(0, 0.45));
  }
  void lay(int laid) {
    if (laid > laid_) lively::note(laid);
    laid_ = laid;
    for (int i = 0; i < triangleLine.count(); ++i) {
      bool there = i <= laid && i < question.sides;
      triangleLine[i]->setShown(there);
      angleText[i]->setShown(there && (i == 0 || difficulty == Easy));
      if (!there) continue;
      triangleLine[i]->points.clear();
      for (Vec2 p : {centerPos->position(), corner(i), corner(i + 1)}) triangleLine[i]->points.push_back(p);
      // As near to the middle as the triangle is wide enough for it.
      double away = std::max(1.0, 0.5 / std::tan(question.centre() / 2 * kDegree));
      angleText[i]->object().moveTo(lerp(centerPos->position(), (corner(i) + corner(i + 1)) / 2, away / (height() * zoom_)));
      angleText[i]->text = difficulty == Hard && !question.asksBase ? "?" : joined(numberText(question.centre()), "°");
    }
  }
  void write(int triangle, const std::string& text) {
    angleText[triangle]->object().show();
    angleText[triangle]->text = text;
  }
  // The first triangle's corners, side by side.
  Routine fillHalfCircle() {
    const double base = question.base(), centre = question.centre();
    struct {
      const Ref<ShapeVisual>& arc;
      Vec2 at;
      double from, sweep;
    } const angles[] = {
        {innerAngleImg, corner(0), -base, base}, {centerAngleImg, centerPos->position(), firstCorner(), centre}, {innerAngleImg, corner(1), 180, base}};
    double laid = 0;
    for (const auto& angle : angles) {
      Ref<SceneObject> copy = proof::copyOf(angle.arc);
      copy->opacity = 1;
      copy->get<ShapeVisual>()->from = static_cast<float>(angle.from);
      copy->moveTo(angle.at);
      copy->add<Raised>()->order = 7;
      run(proof::layOver(copy, whole->position(), laid - angle.from, 2.4 / copy->size.x));
      laid += angle.sweep;
      co_await seconds(0.5);
    }
    co_await seconds(0.5);
  }
  Vec2 home_;  // the polygon's middle
  double zoom_ = 1;
  int laid_ = 0, named_ = 0;
};
COMPONENT(GameController_415)
