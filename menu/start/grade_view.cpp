// The start menu's first view: a planet for each grade, and the flight to one of them.
#include "app/catalogue.h"
#include "engine/base/numbers.h"
#include "engine/base/utf8.h"
#include "engine/ui/shapes.h"
#include "menu/start/start_menu_controller.h"

// "1학년" as schools write it: 초등 1학년. Kindergarten, whose keys begin at 10, keeps its own name.
static std::string PlanetTitle(const Category1MenuModel& grade) {
  std::string language = GameManager::Instance()->LanguageCode;
  if (language == "ko" && readNumber(grade.Grade).value_or(10) < 10) return "초등\n" + utf8(characters(grade.CategoryMenuNameKo).substr(0, 1)) + "학년";
  return grade.GetCategory1NameByLanguageCode(language);
}

const List<Ref<StartMenuPlanet>>& StartMenuController::Planets() const { return GameManager::Instance()->LanguageCode == "ko" ? planet_Ko : planet_En; }

void StartMenuController::InitializeCategory1ScrollView() {
  bool isKorean = GameManager::Instance()->LanguageCode == "ko";
  ViewCategory1_Ko->setShown(isKorean);
  ViewCategory1_En->setShown(!isKorean);
  cameraMove->StartCategory1_Init();
  Ref<LineVisual> way = (isKorean ? ViewCategory1_Ko : ViewCategory1_En)->child("Way")->get<LineVisual>();  // from planet to planet
  way->points.clear();
  for (const Ref<StartMenuPlanet>& planet : Planets()) planet->hide();
  for (const Category1MenuModel& grade : Catalogue::Grades())
    for (const Ref<StartMenuPlanet>& planet : Planets()) {
      if (planet->Category1 != Catalogue::GradeKey(grade)) continue;
      planet->get<CategoryModelContainer>()->Category1 = grade;
      planet->title->text = PlanetTitle(grade);
      planet->show();
      way->points.push_back(planet->position());
      break;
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
