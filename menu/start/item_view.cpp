// The start menu's third view: the lesson items of a chapter, open or closed by what the student has reached.
#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "engine/base/names.h"
#include "engine/base/options.h"
#include "lesson/game_tile.h"
#include "lesson/task_bar.h"
#include "menu/start/chapter_signs.h"
#include "menu/start/lesson_items.h"
#include "menu/start/start_menu_controller.h"
#include "menu/start/unlock_rule.h"
#include "net/network_data.h"
#include "net/reply.h"

// Needs SelectedPlanet and the app's CurrentCategory2, which the clicks on planet and stone set
// before.
void StartMenuController::InitializeCategory3ScrollView() {
  ShowLevel(ViewCategory3);
  cameraMove->object().moveTo(Vec2());
  category3BG->picture = SelectedPlanet->Category3BackgroundImage;
  // Changes the template itself, so it must come before AddItem copies it: each tile then wears
  // the planet's face.
  Category3GridItem->child("Top/Face")->get<Image>()->picture = SelectedPlanet->Category3ButtonImage;
  ClearCategory(Category3GridParent);
  view = run(CheckAndPopulateCategory3());
}

// Gathers what AddItem relies on before it makes a tile: the items, the student's record and
// grade, and whether the teacher has a set.
Routine StartMenuController::CheckAndPopulateCategory3() {
  Ref<GameManager> app = GameManager::Instance();
  Category2MenuModel chapter = *app->CurrentCategory2;
  cate2TitleText->text = chapter.GetCategory2NameByLanguageCode(app->LanguageCode);
  testGuideText->text = GetTranslation("Cate3_testGuide");

  LumoUIPanel::Instance()->ShowLoading();
  Reply<MaybeText> reply;
  // Sent before CheckRecord, so that the list is already on its way while the record is looked up.
  NetworkData::GetCategory3MenuListFiltered(app->LanguageCode, chapter.Grade, chapter.Chapter, reply.taker());
  co_await CheckRecord();
  co_await until([&] { return reply.here(); });
  auto items = fromJson<List<Category3MenuModel>>(reply.value());
  if (!items) {
    // This way out never gets to the hiding further down, so the panel has to go here.
    LumoUIPanel::Instance()->HideLoadingPanel();
    LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("NetworkError"), "Ok");
    co_return;
  }

  co_await CheckTeacherSet();
  // Reads hasTeacherSet, so CheckTeacherSet must have finished. The places are dealt out after
  // this, and what is dropped leaves no gap.
  std::erase_if(*items, [&](auto& item) { return !item.IsBasic || (item.MenuKey == NetworkData::MENUKEY_VMANIPULATIONTEACHER && !hasTeacherSet); });
  LumoUIPanel::Instance()->HideLoadingPanel();
  // All stand at once; how often a test was tried comes to each when the service has told.
  for (int i = 0; i < items->count(); ++i) AddItem((*items)[i], GameTile::Place(i, items->count()));
  for (const Category3MenuModel& item : List(*items)) co_await AddAttempts(item);
}

// Leaves the record of this user and chapter in clickGameScoreData. The map's list comes first,
// then a fitting record that the app already holds, and only then a request.
Routine StartMenuController::CheckRecord() {
  Ref<GameManager> app = GameManager::Instance();
  studentGrade = app->HoldsLevel() ? app->levelInfoData->UserLevel : 5;
  // User and chapter are copied here, before the wait, so the search after it still asks for the
  // same two. A guest counts as user 0.
  auto isOurs = [user = app->CurrentUser ? app->CurrentUser->Uid : 0, chapter = app->CurrentCategory2->Id](const Cate3GameTest& record) {
    return ScoreRecord::BelongsTo(record, user, chapter);
  };
  auto take = [&] {
    auto known = std::find_if(gameScoreDataList.begin(), gameScoreDataList.end(), isOurs);
    if (known != gameScoreDataList.end()) app->clickGameScoreData = *known;
    return isOurs(app->clickGameScoreData);
  };
  // Who has signed in since the map was shown has no list yet.
  if (!take()) co_await FetchRecords({app->CurrentCategory2->Id});
  // An empty record, lest the scores of another chapter or user decide what is open.
  if (!take()) app->clickGameScoreData = Cate3GameTest();
}

// Starts from false, so each early return hides the teacher's item. The second request needs the
// teacher's Uid from the first, so they can't run side by side.
Routine StartMenuController::CheckTeacherSet() {
  hasTeacherSet = false;
  Ref<GameManager> app = GameManager::Instance();
  if (!app->CurrentUser || app->CurrentUser->InstitutionId.empty()) co_return;
  Reply<std::optional<UserModel>> teacher;
  NetworkData::SearchUserById(app->CurrentUser->InstitutionId, teacher.taker());
  co_await until([&] { return teacher.here(); });
  if (!teacher.value()) co_return;
  Reply<MaybeText> exists;
  NetworkData::TestDataExist(std::to_string(teacher.value()->Uid), app->LanguageCode, app->CurrentCategory2->Grade, app->CurrentCategory2->Chapter,
                             NetworkData::MENUKEY_VMANIPULATIONTEACHER, false, exists.taker());
  co_await until([&] { return exists.here(); });
  hasTeacherSet = sameName(exists.value(), "true");
}

// For demonstrations a deployment may name one user to whom everything is open, as it is to guests.
static bool IsExempt(int user) { return std::to_string(user) == option("unlock-exempt-user-id"); }

void StartMenuController::AddItem(const Category3MenuModel& item, Vec2 place) {
  Ref<GameManager> app = GameManager::Instance();
  Ref<Button> button = copyWith(Category3GridItem, Category3GridParent);
  // AddAttempts looks the tile up by this name later.
  button->object().name = item.MenuKey;
  button->object().at = place;
  button->get<CategoryModelContainer>()->Category3 = item;
  Ref<GameTile> tile = button->get<GameTile>();
  tile->SetTitle(item.GetCategory3NameByLanguageCode(app->LanguageCode));
  button->child("Top/Sign")->get<Image>()->picture = ItemSign(item.MenuKey);
  if (auto lesson = LessonOf(item.MenuKey)) tile->ShowTask(taskPictures(lesson->scene, lesson->difficulty, lesson->second), lesson->difficulty);
  // Hidden but still there: it was counted when the places were dealt out, so it keeps its own.
  button->setShown(item.Id != 10);  // the fifth test is never offered
  scale(button).from(0.8).in(0.25).ease(Ease::BackOut);
  if (!app->CurrentUser || IsExempt(app->CurrentUser->Uid)) return;

  ItemState state = CheckOpen3Cate(item.Id, app->clickGameScoreData, studentGrade);
  if (!state.open) tile->Close();
  // The marker for attempts waits for AddAttempts, since its count isn't known yet.
  if (state.marker != ItemState::None && state.marker != ItemState::Attempts) button->child("Top/Status")->child(state.marker)->show();
}

// Takes the item by value because it is read again after the wait. Works out the state anew with
// the same input as AddItem, so both agree on which items show a count.
Routine StartMenuController::AddAttempts(Category3MenuModel item) {
  Ref<GameManager> app = GameManager::Instance();
  if (!app->CurrentUser || IsExempt(app->CurrentUser->Uid)) co_return;
  if (CheckOpen3Cate(item.Id, app->clickGameScoreData, studentGrade).marker != ItemState::Attempts) co_return;
  Reply<std::optional<List<StudyDataModel>>> records;
  NetworkData::GetStudyResultData(app->CurrentUser->Uid, app->CurrentCategory2->Grade, app->CurrentCategory2->Chapter, item.MenuKey, records.taker());
  co_await until([&] { return records.here(); });
  std::optional<int> firstScore;
  // Without an answer, or with an empty list, firstScore stays unset, and UsedAttempts has to
  // judge by the record alone.
  if (records.value() && !records.value()->empty()) firstScore = records.value()->front().Score;
  int used = UsedAttempts(app->clickGameScoreData, ScoreRecord::TestOf(item.Id), firstScore);
  Ref<SceneObject> marker = Category3GridParent->child(item.MenuKey)->child("Top/Status")->child(ItemState::Attempts);
  // One try used out of three reads "1 / 3".
  marker->getInChildren<Label>()->text = joined(used, " / ", ScoreRecord::kAttempts);
  marker->show();
}
