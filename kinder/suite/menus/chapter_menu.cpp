#include "kinder/suite/menus/chapter_menu.h"

#include "app/localisation/lean_localization.h"
#include "app/touch/get_input.h"
#include "engine/base/numbers.h"
#include "engine/data/settings.h"
#include "engine/ui/pointer.h"
#include "kinder/suite/menus/suite_games.h"
#include "kinder/suite/play/scene_manager_math.h"
#include "lesson/pieces/lively.h"
#include "lesson/task_bar.h"

COMPONENT(ChapterHandler)
COMPONENT(ItemDatabase)
COMPONENT(VerticalClickEventListener)
COMPONENT(ItemClickEvent)

static int currentLevel() { return SceneManagerMath::Instance()->CurrentGameLevel; }

MenuItemLevel::MenuItemLevel(int level) {
  if (level == 1) itemNames = {2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12};
  if (level == 2) itemNames = {15, 16, 17, 19, 20, 21, 22, 24, 25, 26, 28, 29};
}

std::string MenuItemLevel::GetItemLabelText(int item) const { return suiteGame(itemNames[item])->title; }
List<std::string> MenuItemLevel::GetItemSprite(int item) const { return taskPictures(suiteGame(itemNames[item])->scene, GameManager::Easy, false); }

// --- Progress ---

namespace {
// Both levels write the first key; the second keeps what the other level would cover.
constexpr const char* kNext = "indextoplay";
std::string nextKeyOf(int level) { return joined(kNext, "_", level); }
std::string statusKey(int stage) { return joined("chapter_playable_staus_", stage); }
}  // namespace

int ChapterHandler::IndexToPlay() const {
  const List<int> items = MenuItemLevel(currentLevel()).itemNames;
  if (items.empty()) return 0;
  for (const std::string& key : {std::string(kNext), nextKeyOf(currentLevel())}) {
    int stored = Settings::number(key);
    if (stored < items.front() || stored > items.back() + 1) continue;  // the other level's
    auto next = std::ranges::lower_bound(items, stored);                // the list has gaps
    return next == items.end() ? stored : *next;
  }
  return items.front();
}

void ChapterHandler::SetIndexToPlay(int number) {
  Settings::save(kNext, number);
  Settings::save(nextKeyOf(currentLevel()), number);
}

int ChapterHandler::GetBlickItemIdx() const {
  const List<int> items = MenuItemLevel(currentLevel()).itemNames;
  return static_cast<int>(std::ranges::lower_bound(items, IndexToPlay()) - items.begin());
}

int ChapterHandler::CheckStageStatus(int stage) const { return Settings::number(statusKey(stage), CHAPTER_PLAY_FIRSTTIME); }
void ChapterHandler::SetStageStatus(int stage) { Settings::save(statusKey(stage), CHAPTER_PLAY_MORETHANONCE); }
void ChapterHandler::ResetStageStatus() {
  for (int stage = 0; stage < 12; ++stage) Settings::save(statusKey(stage), CHAPTER_PLAY_FIRSTTIME);
}

// --- The menu ---

void ItemDatabase::start() {
  object().add<VerticalClickEventListener>()->AddListener([this](const Ref<SceneObject>& item) { Judge(item); });
  menuItemList = MenuItemLevel(currentLevel());
  ground->picture = joined("planet-view:", currentLevel());
  slotPrefab->child("Top/Face")->get<Image>()->picture = joined("planet-plate:", currentLevel());
  for (int item = 0; item < menuItemList.GetItemCount(); ++item) AddItem(item);
}

void ItemDatabase::AddItem(int item) {
  Ref<GameTile> tile = copyWith(slotPrefab, &object());
  tile->object().name = std::to_string(menuItemList.itemNames[item]);
  tile->object().at = GameTile::Place(item, menuItemList.GetItemCount());
  tile->SetTitle(GetTranslation(menuItemList.GetItemLabelText(item)));
  tile->ShowTask(menuItemList.GetItemSprite(item));
  int next = ChapterHandler::Instance()->GetBlickItemIdx();
  if (item == next) tile->ShineAsNext();
  if (item > next) tile->Wait();
  tile->show();
  scale(tile).from(0.8).in(0.25).after(0.04 * item).ease(Ease::BackOut);
}

void ItemDatabase::Judge(const Ref<SceneObject>& item) {
  Ref<SceneManagerMath> scenes = SceneManagerMath::Instance();
  Ref<ChapterHandler> progress = ChapterHandler::Instance();
  if (!item || item->parent() != &object() || scenes->isChanging()) return;
  int number = toInt(item->name), next = progress->IndexToPlay();
  if (number > next) {
    if (!scenes->TempAndroidToast(GetTranslation("Chapter_Skip_Warning"))) return;
    lively::hop(child(std::to_string(next)));  // this one first
    return;
  }
  if (number == next) progress->SetIndexToPlay(number + 1);
  scenes->goNextScene(number);
}

void ItemClickEvent::update() {
  for (const Finger& finger : fingers().all()) {
    if (finger.phase == Finger::Began) startY = finger.pixel.y;
    if (finger.phase == Finger::Ended && std::abs(finger.pixel.y - startY) < dragIdentifier) get<ItemDatabase>()->Judge(EventSystem::selected());
    break;  // the first one only
  }
}
