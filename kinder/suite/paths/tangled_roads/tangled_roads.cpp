// Tangled roads: the child says to which house each truck will come, then the ends of the roads show their colours.
#include "engine/ui/image.h"
#include "engine/ui/shapes.h"
#include "kinder/suite/paths/tangled_roads/tangles.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/pieces/lively.h"
#include "lesson/stage_lesson.h"

class LineQus27 : public Asks<Line27> {
 public:
  List<Ref<LineVisual>> lines;
  List<Ref<SceneObject>> dots;
  List<Ref<Image>> qus;              // the trucks, a colour each
  List<Ref<ShapeVisual>> ans;        // the houses' yards, which take the colour of who is expected
  List<Ref<ShapeVisual>> tempImage;  // beside them: whose road ends there
  List<std::string> color;           // theirs
  Ref<SceneObject> light;            // lies behind the truck that is asked about
  FIELDS(LineQus27, lines, dots, qus, ans, tempImage, color, light)
  ACTIONS(LineQus27, GameStart, ButtonQus, ButtonAns)

  LineQus27() { verdictDelay = 0.5; }

  // The question of the same number, from the level that was chosen.
  void GameStart() {
    if (!isOpen()) return;
    question = draw(chance());
    buildStage();
  }

  void ButtonQus(int truck) {
    if (!canAsk[truck]) return lively::hop(qus[truck]);
    canAsk.assign(canAsk.size(), tap >= 2);
    canAnswer = true;
    tempColor = truck;
    light->moveTo(qus[truck]);
    lively::nod(qus[truck]);
    lively::note(truck * 2);
  }

  // The truck's road shows, and the next one is asked about. After the third the child may change one answer.
  void ButtonAns(int house) {
    if (!std::exchange(canAnswer, false)) return lively::hop(ans[house]);
    ++tap;
    ans[house]->colour = colour(tempColor);
    lines[tempColor]->colour = colour(tempColor);
    lines[tempColor]->order = tempColor + 1;
    lively::note(tempColor * 2);
    if (tap > qus.count())
      canAsk.assign(canAsk.size(), false);
    else
      canAsk[tap % qus.count()] = true;
    light->setShown(tap < qus.count());
    if (tap < qus.count()) light->moveTo(qus[tap]);
  }

  void CheckResult() override {
    bool right = true;
    for (int i = 0; i < qus.count(); ++i) {
      tempImage[houseOf(i)]->colour = colour(i);
      right = right && ans[houseOf(i)]->colour == colour(i);
    }
    judge(right);
  }

 protected:
  Line27 draw(Random&) const override {
    return byLevel(chosenLevel(), tangles::kEasy, tangles::kNormal, tangles::kHard)[static_cast<std::size_t>(stageCount - 1)];
  }
  bool isAnswered() const override { return tap >= qus.count(); }

  void buildStage() override {
    for (const auto& dot : dots) dot->hide();
    for (int i = 0; i < qus.count(); ++i) {
      lines[i]->points.clear();
      for (int dot : question.road(i)) {
        dots[dot]->show();
        lines[i]->points.push_back(dots[dot]->position());
      }
      lines[i]->colour = style::softInk;
      lines[i]->order = 0;
      ans[i]->colour = tempImage[i]->colour = style::white;
      qus[i]->moveTo(dots[i]);
    }
    canAsk = {true, false, false};
    canAnswer = false;
    tap = 0;
    light->show();
    light->moveTo(qus[0]);
  }

  // The trucks drive home.
  Routine showAnswer(bool) override {
    light->hide();
    for (int i = 0; i < qus.count(); ++i) {
      lines[i]->colour = colour(i);
      move(qus[i]).along({lines[i]->points.begin(), lines[i]->points.end()}).in(kDrive).ease(Ease::SineInOut);
    }
    co_await seconds(kDrive);
  }

 private:
  static constexpr double kDrive = 1.8;
  Colour colour(int truck) const { return styleColour(color[truck]); }
  int houseOf(int truck) const { return question.road(truck).back() - tangles::kFirstEnd; }

  List<bool> canAsk;  // a truck each
  bool canAnswer = false;
  int tap = 0, tempColor = 0;  // answers so far, and the truck that is asked about
};
COMPONENT(LineQus27)
