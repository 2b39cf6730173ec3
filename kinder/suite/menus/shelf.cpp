// All of the suite's games, in four parts of fifteen. A part has two pages.
#include <sstream>

#include "engine/ui/image.h"
#include "engine/ui/toggle.h"
#include "kinder/suite/menus/suite_games.h"
#include "kinder/suite/play/scene_manager_math.h"
#include "lesson/game_tile.h"

// A click opens the game of this number.
class GoChapter : public Component {
 public:
  int goScene = 0;
  FIELDS(GoChapter, goScene)

 protected:
  void start() override {
    get<Button>()->pressed.add([this] { SceneManagerMath::Instance()->goNextScene(goScene); });
  }
};
COMPONENT(GoChapter)

// Lays a part's games on the shelf.
class ChapterAssigner : public Component {
 public:
  List<Ref<GameTile>> allicons;
  int no = 0;
  FIELDS(ChapterAssigner, allicons)
  ACTIONS(ChapterAssigner, SetAllChapter)

  void SetAllChapter() {
    no = SceneManagerMath::Instance()->stage;
    for (int i = 0; i < allicons.count(); ++i) {
      int number = i + 2 + kPart * (no - 1);
      const SuiteGame* game = no >= 1 && no <= 4 ? suiteGame(number) : nullptr;
      allicons[i]->setShown(game);
      if (!game) continue;
      allicons[i]->get<GoChapter>()->goScene = number;
      allicons[i]->child("Top/Face")->get<Image>()->picture = joined("planet-plate:", no + 2);
      allicons[i]->ShowGame(game->title, game->scene);
    }
  }

 protected:
  void start() override { SetAllChapter(); }

 private:
  static constexpr int kPart = 15;
};
COMPONENT(ChapterAssigner)

// Pictures of what a grade's games are about.
struct SubMenu {
  List<std::string> chapter;
};
void read(const Text& text, SubMenu& out) {
  std::istringstream words{std::string(text.says)};
  for (std::string icon; words >> icon;) out.chapter.push_back(icon);
}

class GradeAssigner : public Component {
 public:
  static inline int index = 1;  // the grade that is shown
  List<SubMenu> grade;
  List<Ref<Image>> renderers;
  FIELDS(GradeAssigner, grade, renderers)

 protected:
  void update() override {
    if (index < 0 || index >= grade.count()) return;
    for (int i = 0; i < std::min(renderers.count(), grade[index].chapter.count()); ++i) renderers[i]->picture = grade[index].chapter[i];
  }
};
COMPONENT(GradeAssigner)

// Slides a grade's two pages over the choice of grades.
class SubGradeMgr : public Component {
 public:
  Ref<SceneObject> target1, target2, target3;                 // the pages, and the choice
  Ref<SceneObject> destination0, destination1, destination2;  // above, in view, below
  Ref<SceneObject> back, up, down, Yes, No, Quit;
  Ref<Image> ground;
  List<Ref<Button>> grades;  // what chooses each
  FIELDS(SubGradeMgr, grades, target1, target2, target3, destination0, destination1, destination2, back, up, down, Yes, No, Quit, ground)
  ACTIONS(SubGradeMgr, UpGradeTransition, DownGradeTransition, Back, SubGrade, Exit)

  void UpGradeTransition() {
    Slide(destination0, destination1);
    down->show();
    up->hide();
  }
  void DownGradeTransition() {
    Slide(destination1, destination2);
    up->show();
    down->hide();
  }
  void SubGrade(int grade) {
    GradeAssigner::index = grade > 3 ? 2 : grade - 1;
    SceneManagerMath::Instance()->stage = grade;
    get<ChapterAssigner>()->SetAllChapter();
    ground->picture = joined("planet-view:", grade + 2);
    target3->hide();
    back->show();
    DownGradeTransition();
  }
  void Back() {
    SceneManagerMath::Instance()->stage = 0;
    Slide(destination2, destination2);
    ground->picture = "stars";
    target3->show();
    for (const Ref<SceneObject>& button : {up, down, back}) button->hide();
  }
  // 1 asks whether to quit, 2 goes on, 3 quits.
  void Exit(int mode) {
    if (mode == 3) return quitApp();
    if (mode != 1 && mode != 2) return;
    Yes->setShown(mode == 1);
    No->setShown(mode == 1);
    Quit->setShown(mode == 2);
  }

 protected:
  // Back from a game, the shelf is as the child left it.
  void start() override {
    if (int grade = SceneManagerMath::Instance()->stage) grades[grade - 1]->press();
  }

 private:
  void Slide(const Ref<SceneObject>& first, const Ref<SceneObject>& second) {
    move(target1).to(first).in(0.5).ease(Ease::CubicOut);
    move(target2).to(second).in(0.5).ease(Ease::CubicOut);
  }
};
COMPONENT(SubGradeMgr)

// On a toggle: colours it by whether it is on.
class TouchInput : public Component {
 public:
  Colour one, two;
  FIELDS(TouchInput, one, two)
  ACTIONS(TouchInput, ChangeHide)

  void ChangeHide() {
    Ref<Toggle> toggle = get<Toggle>();
    toggle->colour = toggle->on() ? one : two;
  }
};
COMPONENT(TouchInput)
