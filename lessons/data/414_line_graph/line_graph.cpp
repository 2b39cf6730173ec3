// Lesson 414, line graphs: the child pulls five points up or down to the values that stand beside the graph.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/lively.h"
#include "lesson/pieces/proof.h"
#include "lesson/stage_lesson.h"

// A point that a finger moves up and down, from level to level.
class GraphPoint : public Component, public TakesDrags {
 public:
  float step = 0.9f;  // between two levels
  int levels = 6;     // the highest; the lowest is 0, where the scene file has put it
  Event moved;        // hands on its object
  FIELDS(GraphPoint, step, levels, moved)

  int level = 0;

  float heightOf(int which) const { return bottom + static_cast<float>(which) * step; }
  void set(int to) {
    level = std::clamp(to, 0, levels);
    stopTweens(this);
    object().at.y = heightOf(level);
  }
  void glideTo(int to) {
    level = to;
    moveLocal(this).to(Vec2(object().at.x, heightOf(to))).in(0.5).ease(Ease::CubicInOut);
  }
  bool dragsAtOnce() const override { return true; }
  void onDrag(PointerEvent& e) override {
    int to = std::clamp(static_cast<int>(std::lround((object().parent()->toOwn(e.world).y - bottom) / step)), 0, levels);
    if (to == level) return;
    set(to);
    lively::note(to);
    moved(Ref<SceneObject>(&object()));
  }

 protected:
  void awake() override { bottom = object().at.y; }

 private:
  float bottom = 0;
};
COMPONENT(GraphPoint)

namespace {
constexpr Colour kAsked = Colour::hex(0x0071BC), kRight = Colour::hex(0x007101), kWrong = Colour::hex(0xED1E79);
constexpr const char* kLetters[] = {"A : ", "B : ", "C : ", "D : ", "E : "};
constexpr Vec2 kBesidePoint{-0.65, -0.525};  // where the moving point's value ends: free of the finger

struct Graph {
  int getRange = 10, toAdd = 1;  // the axis begins with one and goes on by the other
  List<int> levels;              // of the five points
};
}  // namespace

class GameController_414 : public Asks<Graph> {
 public:
  List<Ref<Worded>> verTxt, qusTxt;
  List<Ref<GraphPoint>> slider;
  Ref<LineVisual> line;
  Ref<Worded> infoTxt;  // the value of the point that moves
  Ref<SceneObject> graph, swimmer;
  FIELDS(GameController_414, verTxt, qusTxt, slider, line, infoTxt, graph, swimmer)
  ACTIONS(GameController_414, ShowInfo)

  void ShowInfo(const Ref<SceneObject>& point) {
    infoTxt->text = verTxt[point->get<GraphPoint>()->level]->text;
    infoTxt->object().parent()->moveTo(point->position() + kBesidePoint);
    infoTxt->object().parent()->show();
  }

  void CheckResult() override {
    bool right = true;
    for (int i = 0; i < slider.count(); ++i) right = right && slider[i]->level == question.levels[i];
    judge(right);
  }

 protected:
  Graph draw(Random& random) const override {
    int toAdd = random.between(byLevel(difficulty, 1, 10, 50), byLevel(difficulty, 9, 49, 99));
    int getRange = random.between(byLevel(difficulty, 10, 10, 110), byLevel(difficulty, 29, 99, 249));
    return {getRange, toAdd, random.distinct(slider.count(), 0, 6)};
  }
  Graph forShow() const override { return {10, 5, {2, 4, 1, 5, 3}}; }

  void prepare() override { port_ = swimmer->position(); }
  void clearStage() override { swimmer->moveTo(port_); }

  void buildStage() override {
    for (int i = 0; i < verTxt.count(); ++i) verTxt[i]->text = std::to_string(question.getRange + i * question.toAdd);
    for (int i = 0; i < slider.count(); ++i) {
      qusTxt[i]->text = joined(kLetters[i], question.getRange + question.levels[i] * question.toAdd);
      qusTxt[i]->object().parent()->get<Image>()->colour = kAsked;
      // In the tutorial all but the first stand right already.
      slider[i]->set(isForShow() && i > 0 ? question.levels[i] : isForShow() ? 0 : chance().between(0, 6));
    }
    infoTxt->object().parent()->hide();
  }

  void update() override {
    for (int i = 0; i < slider.count(); ++i) line->setPoint(i, slider[i]->position());
  }

  // Point by point, one a second: its value tells whether it stands right, and a wrong one moves along the line that comes from its value on
  // the axis. The submarine dives from one to the next.
  Routine beforeSign(bool /*right*/) override {
    infoTxt->object().parent()->hide();
    prove(graph, swimmer);
    for (int i = 0; i < slider.count(); ++i) {
      const int level = question.levels[i];
      const Ref<Image> value = qusTxt[i]->object().parent()->get<Image>();
      const Vec2 place = slider[0]->object().parent()->toWorld({slider[i]->object().at.x, slider[i]->heightOf(level)});
      const bool fits = slider[i]->level == level;
      value->colour = fits ? kRight : kWrong;
      prove(value);
      lively::hop(value);
      lively::note(level);
      proof::clearMarks();
      if (!fits) {
        lively::hop(verTxt[level]);
        proof::level({verTxt[level]->position().x + 0.8, place.y}, place, style::adding);
        slider[i]->glideTo(level);
      }
      move(swimmer).to(place + Vec2(0, 0.6)).in(0.5).ease(Ease::CubicInOut);
      co_await seconds(1);
    }
    proof::clearMarks();
  }

 private:
  Vec2 port_;  // where the submarine waits, beside the board
};
COMPONENT(GameController_414)
