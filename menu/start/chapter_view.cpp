// The start menu's second view: the map of a planet, with a stone for each chapter.
#include "app/catalogue.h"
#include "app/dialogs/lumo_ui_panel.h"
#include "app/model/score_record.h"
#include "engine/ui/shapes.h"
#include "menu/start/chapter_signs.h"
#include "menu/start/start_menu_controller.h"
#include "net/network_data.h"
#include "net/reply.h"

// Which of a map's places a chapter takes. A few chapters spread over the middle of what is in view at first.
static int PlaceOf(int chapter, int count) {
  constexpr int last = 14;  // in view
  int step = std::clamp(last / count, 1, 3);
  return step == 1 ? chapter : (last - (count - 1) * step) / 2 + chapter * step;
}

// Dots from stone to stone; hidden until the whole map is there.
static void AddWay(const Ref<SceneObject>& parent, Vec2 from, Vec2 to) {
  Ref<LineVisual> way = makeObject("Way", parent)->add<LineVisual>();
  way->points.push_back(from);
  way->points.push_back(to);
  way->width = 0.18f, way->dash = 0, way->gap = 0.5f;
  way->colour = style::white;
  way->order = -1;
  way->hide();
}

// The planet's inhabitant shows where the way begins: it waits before the first stone, or behind it where the map ends.
static Vec2 BesideFirstStone(Vec2 stone) {
  constexpr float aside = 1.8f, mapEnds = -10;
  return stone + Vec2(stone.x < mapEnds ? aside : -aside, 0.1);
}

void StartMenuController::OpenChapters() {
  ShowLevel(ViewCategory2);
  view = run(InitializeCategory2ScrollView());
}

Routine StartMenuController::InitializeCategory2ScrollView() {
  gameScoreDataList.clear();
  for (const Ref<SceneObject>& pool : {category2Pool_Ko, category2Pool_En})
    for (const Ref<SceneObject>& map : pool->children()) map->hide();
  Ref<StartMenuPlanetMap> map = SelectedPlanet->Category2MapObject->get<StartMenuPlanetMap>();
  map->show();
  map->CharacterSprite->picture = SelectedPlanet->Category2CharacterImage;
  ClearCategory(map->ButtonsParent);
  ClearCategory(map->fogParent);
  cameraMove->bgBoxRect_2Category = map;
  cameraMove->StartCategory2_Init();
  cameraMove->object().moveTo(DoubleClickFunc::normalPlace);

  LumoUIPanel::Instance()->ShowLoading();
  List<Ref<SceneObject>> stones;
  List<int> chapterIds;
  List<Category2MenuModel> chapters = Catalogue::Chapters(SelectedPlanet->Category1);
  if (chapters.count() > map->ButtonPositions.count()) chapters.resize(map->ButtonPositions.size());  // the map has no more room
  for (int i = 0; i < chapters.count(); ++i) {
    stones.push_back(AddStone(*map, chapters[i], map->ButtonPositions[PlaceOf(i, chapters.count())]->position()));
    if (i > 0) AddWay(map->fogParent, stones[i - 1]->position(), stones[i]->position());
    chapterIds.push_back(chapters[i].Id);
  }
  if (!stones.empty()) map->CharacterSprite->moveTo(BesideFirstStone(stones[0]->position()));
  co_await FetchRecords(chapterIds);

  // What is begun shines in the planet's colour. Without its record a chapter looks as if nobody had been there.
  for (const Cate3GameTest& record : gameScoreDataList)
    if (int place = chapterIds.find(record.Category2MenuModelId); place >= 0 && ScoreRecord::IsStarted(record))
      stones[static_cast<std::size_t>(place)]->get<Image>()->picture = SelectedPlanet->chapterImage;
  for (const Ref<SceneObject>& parent : {map->ButtonsParent, map->fogParent})
    for (const Ref<SceneObject>& child : parent->children()) child->show();
  for (int i = 0; i < stones.count(); ++i) scale(stones[static_cast<std::size_t>(i)]).from(0.8).in(0.25).after(0.04 * i).ease(Ease::BackOut);
  LumoUIPanel::Instance()->HideLoadingPanel();
}

Ref<SceneObject> StartMenuController::AddStone(StartMenuPlanetMap& map, const Category2MenuModel& chapter, Vec2 place) {
  Ref<Image> stone = copyWith(category2wayBtn, map.ButtonsParent);
  stone->moveTo(place);
  stone->picture = grayBtnImg;
  stone->get<CategoryModelContainer>()->Category2 = chapter;
  stone->object().getInChildren<Label>()->text = chapter.GetCategory2NameByLanguageCode(GameManager::Instance()->LanguageCode);
  stone->child("Sign")->get<Image>()->picture = ChapterSign(chapter.GameSceneName);
  return stone;
}

Routine StartMenuController::FetchRecords(List<int> chapterIds) {
  Ref<GameManager> app = GameManager::Instance();
  if (!app->CurrentUser) co_return;
  int user = app->CurrentUser->Uid;
  List<Reply<MaybeText>> replies(chapterIds.size());
  auto allHere = [&] { return !app->CurrentUser || std::all_of(replies.begin(), replies.end(), [](auto& reply) { return reply.here(); }); };

  for (std::size_t i = 0; i < chapterIds.size(); ++i) NetworkData::GetCate3GameTest(user, chapterIds[i], replies[i].taker());
  co_await until(allHere);
  if (!app->CurrentUser) co_return;
  List<int> unknown;
  for (std::size_t i = 0; i < chapterIds.size(); ++i) {
    auto record = readEnvelope<std::optional<Cate3GameTest>>(replies[i].value());
    if (!record) continue;  // it could not be fetched: making an empty one might cover real scores
    if (*record)
      gameScoreDataList.push_back(**record);
    else
      unknown.push_back(chapterIds[i]);
  }

  replies = List<Reply<MaybeText>>(unknown.size());
  for (std::size_t i = 0; i < unknown.size(); ++i) NetworkData::AddCate3GameTest(ScoreRecord::Make(user, unknown[i]), replies[i].taker());
  co_await until(allHere);
  if (!app->CurrentUser) co_return;
  for (auto& reply : replies)
    if (auto record = readEnvelope<Cate3GameTest>(reply.value())) gameScoreDataList.push_back(*record);
}

void StartMenuController::OnCategory2Click(Ref<SceneObject> stone) {
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentCategory2 = stone->get<CategoryModelContainer>()->Category2;
  bgCollBox->Init();
  InitializeCategory3ScrollView();
}
