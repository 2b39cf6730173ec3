// The start menu's first view: a planet for each grade, and the flight to one of them.
#include "app/catalogue.h"
#include "engine/base/numbers.h"
#include "engine/base/utf8.h"
#include "engine/ui/shapes.h"
#include "menu/start/start_menu_controller.h"

// "1학년" as schools write it, in two lines: 초등, 1학년. Kindergarten, whose keys begin at 10, keeps its own name.
static std::string PlanetTitle(const Category1MenuModel& grade) {
  std::string language = GameManager::Instance()->LanguageCode;
  if (language == "ko" && readNumber(grade.Grade).value_or(10) < 10) return "초등\n" + utf8(characters(grade.CategoryMenuNameKo).substr(0, 1)) + "학년";
  return grade.GetCategory1NameByLanguageCode(language);
}

// A zigzag over the width of the screen, however many grades there are.
static Vec2 PlanetPlace(int index, int count) {
  if (count == 1) return {0, -0.6};
  double step = std::min(3.6, 15.4 / (count - 1));
  return {(index - (count - 1) / 2.0) * step, index % 2 ? 1.65 : -2.6};
}

const List<Ref<StartMenuPlanet>>& StartMenuController::Planets() const { return GameManager::Instance()->LanguageCode == "ko" ? planet_Ko : planet_En; }

void StartMenuController::InitializeCategory1ScrollView() {
  bool isKorean = GameManager::Instance()->LanguageCode == "ko";
  ViewCategory1_Ko->setShown(isKorean);
  ViewCategory1_En->setShown(!isKorean);
  cameraMove->StartCategory1_Init();
  cameraMove->object().moveTo(Vec2());
  for (const Ref<StartMenuPlanet>& planet : Planets()) planet->hide();
  List<Ref<StartMenuPlanet>> shown;
  for (const Category1MenuModel& grade : Catalogue::Grades())
    for (const Ref<StartMenuPlanet>& planet : Planets()) {
      if (planet->Category1 != Catalogue::GradeKey(grade)) continue;
      planet->get<CategoryModelContainer>()->Category1 = grade;
      planet->title->text = PlanetTitle(grade);
      planet->show();
      shown.push_back(planet);
      break;
    }
  Ref<LineVisual> way = (isKorean ? ViewCategory1_Ko : ViewCategory1_En)->child("Way")->get<LineVisual>();  // from planet to planet
  way->points.clear();
  for (int i = 0; i < shown.count(); ++i) {
    shown[i]->moveTo(PlanetPlace(i, shown.count()));
    way->points.push_back(shown[i]->position());
  }
  spaceBoy->show();
  SelectedPlanet = nullptr;
  ShowLevel(ViewCategory1);
}

void StartMenuController::OnCategory1Click(Ref<SceneObject> planet) {
  if (isCategory1Click) return;
  isCategory1Click = true;
  bgCollBox->Init();
  SelectedPlanet = planet->get<StartMenuPlanet>();
  GameManager::Instance()->CurrentCategory1 = planet->get<CategoryModelContainer>()->Category1;
  run(ExpansionPlanetEffect());
}

Routine StartMenuController::ExpansionPlanetEffect() {
  Ref<SceneObject> planet = SelectedPlanet, boy = spaceBoy;
  Vec2 goal = planet->position();
  double way = std::max(0.1f, distance(goal, boy->position()));
  if (goal.x > boy->position().x) boy->mirrored = true;
  planet->toFront();
  move(cameraMove).to(goal).in(0.7);
  scale(planet).to(0.8).in(0.7);
  co_await finished(move(boy).to(goal).in(1.5).ease(Ease::QuintOut).each([boy, goal, way](double) {
    boy->scale = Vec2(1, 1) * (distance(goal, boy->position()) / way);  // smaller and smaller, until he has landed
  }));
  planet->scale = {0.3, 0.3};
  boy->scale = {1, 1};
  boy->mirrored = false;
  boy->moveTo(Vec2());
  boy->hide();
  isCategory1Click = false;
  OpenChapters();
}
