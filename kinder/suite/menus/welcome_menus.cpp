// The suite's older menus: grades, and boards to practise on by what lies on them.
#include "app/localisation/lean_localization.h"
#include "engine/ui/label.h"
#include "kinder/suite/play/scene_manager_math.h"

namespace {
// Shows the objects at these places of a list and hides those at the others named.
void swap(const List<Ref<SceneObject>>& all, const List<int>& shown, const List<int>& hidden) {
  for (int i : hidden) all[i]->hide();
  for (int i : shown) all[i]->show();
}
}  // namespace

class WelcomeUIBtnHandler : public Component {
 public:
  void OnSettingBtnClicked() { SceneManagerMath::Instance()->goNextScene(SceneManagerMath::SCENE_OPTIONS); }
  ACTIONS(WelcomeUIBtnHandler, OnSettingBtnClicked)
};
COMPONENT(WelcomeUIBtnHandler)

// The grades and what belongs to each.
class WelcomeSceneMgr : public Component {
 public:
  List<Ref<SceneObject>> panel;  // from place 1 on: all grades, the five grades, the button to quit, and the two parts of the question whether to
  Ref<Label> grade, quit;
  FIELDS(WelcomeSceneMgr, panel, grade, quit)
  ACTIONS(WelcomeSceneMgr, WelcomeScene, SceneMgr)

  // 1 to 5 a grade, 6 all of them; 11 asks whether to quit, 12 goes on, 10 quits.
  void WelcomeScene(int number) {
    static constexpr const char* kGrades[] = {"Grade One", "Grade Two", "Grade Three", "Grade Four", "Grade Five"};
    if (number >= 1 && number <= 5) {
      swap(panel, {number + 1}, {1});
      grade->text = GetTranslation(kGrades[number - 1]);
    } else if (number == 6) {
      swap(panel, {1}, {2, 3, 4, 5, 6});
    } else if (number == 10) {
      quitApp();
    } else if (number == 11) {
      swap(panel, {8, 9}, {1, 2, 3, 4, 5, 6, 7});
      quit->text = GetTranslation("Are you sure to exit?");
    } else if (number == 12) {
      swap(panel, {1, 7}, {2, 3, 4, 5, 6, 8, 9});
      quit->text.clear();
    }
  }
  void SceneMgr() { SceneManagerMath::open(SceneManagerMath::SCENE_BOARDS); }
};
COMPONENT(WelcomeSceneMgr)

// Boards to practise on: cards, and what else can be laid. Its handlers are what the buttons are for.
class WelcomeMng : public Component {
 public:
  List<Ref<SceneObject>> showButton;  // all ways to compare, each of them, and the way back; from place 5 on the button to quit and the question whether to
  List<Ref<SceneObject>> games;       // from place 1 on, groups of boards
  FIELDS(WelcomeMng, showButton, games)
  ACTIONS(WelcomeMng, Compare, FourType, Exit, Back, GameType, Quit, GameStart, MainWelcome, Card, Home, Cube, Rod, RodPlus, RodMinus, DomMain, Dom, Dom2,
          BodMenu, Bod, Bod2, Bod3, Tangram, PatternBlocks, OneType, TwoType, ThreeType, Addition, Mutiplication, Division, Combination)

  void Compare() { swap(showButton, {1, 2, 3, 4}, {0}); }
  void FourType() { swap(showButton, {0}, {1, 2, 3, 4}); }
  void Exit() {
    swap(showButton, {6, 7}, {5});
    Tell(GetTranslation("Are you sure you want to leave game section?"));
  }
  void Back() {
    swap(showButton, {5}, {6, 7});
    Tell("");
  }
  void GameType(int type) {
    if (type == 1) swap(games, {1, 2, 6}, {3, 4, 5, 7});
    if (type == 2) swap(games, {3, 4, 5, 7}, {1, 2, 6});
    if (type == 3) swap(games, {}, {1, 2, 3, 4, 5, 6, 7});
  }
  void Quit() { quitApp(); }

  void GameStart() { Open(SceneManagerMath::SCENE_BOARDS); }
  void MainWelcome() { Open(SceneManagerMath::SCENE_WELCOME); }
  // The menus of a kind of board lie in this one.
  void Card() { GameType(1); }
  void Home() { GameType(1); }
  void DomMain() { GameType(2); }
  void BodMenu() { GameType(2); }
  void Cube() { Open("CubeBoard"); }
  void Rod() { Open("RodSentences"); }
  void RodPlus() { Open("RodKeysPlus"); }
  void RodMinus() { Open("RodKeysMinus"); }
  void Dom() { Open("DominoRow"); }
  void Dom2() { Open("DominoColumn"); }
  void Bod() { Open("ProtractorBoard"); }
  void Bod2() { Open("RulerBoard"); }
  void Bod3() { Open("GraphBoard"); }
  void Tangram() { Open("TangramBoard"); }
  void PatternBlocks() { Open("PatternBoard"); }
  void OneType() { Open("CardsCompared"); }
  void TwoType() { Open("CardsComparedTens"); }
  void ThreeType() { Open("CardsGreatest"); }
  void Addition() { Open("CardsSum"); }
  void Mutiplication() { Open("CardsProduct"); }
  void Division() { Open("CardsQuotient"); }
  void Combination() { Open("CardsPlusMinus"); }

 private:
  static void Open(const std::string& scene) { SceneManagerMath::open(scene); }
  static void Tell(const std::string& text) { find("WelcomeText")->get<Label>()->text = text; }
};
COMPONENT(WelcomeMng)
