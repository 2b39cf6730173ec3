#include "menu/match/lobby_manager.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "app/scene_mgr.h"
#include "menu/match/match_choice.h"
#include "menu/match/player_face.h"
#include "menu/offer.h"
#include "menu/row_list.h"
#include "net/user_auth_controller.h"

COMPONENT(LobbyServerEntry)
COMPONENT(LobbyPlayer)
COMPONENT(LobbyManager)

static void Say(const char* phrase, std::function<void(bool)> closed = {}) {
  LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation(phrase), "OK", std::move(closed));
}

void LobbyServerEntry::Populate(const RoomEntry& room) {
  roomInfo = room;
  serverInfoText->text = room.Name;
  slotInfo->text = joined(room.PlayerCount, "/", room.MaxPlayers);
}

void LobbyManager::start() {
  GameManager::Instance()->MultiplayerMode = true;
  Ref<LobbyManager> self = this;
  requireUser(
      [self] {
        if (self) self->Enter();
      },
      [self] {
        if (self) self->OnBackButton();
      });
}

void LobbyManager::Enter() {
  RoomService& line = RoomService::own();
  line.told = [self = Ref<LobbyManager>(this)](RoomService::News news) {
    if (self) self->Hear(news);
  };
  if (!line.isConnected()) return line.connect(GameManager::Instance()->CurrentUser->UserName);
  ShowRooms();
  if (!line.room()) return;
  ShowRoom();
  if (line.room() && line.room()->InLesson) MatchChoice::OpenLesson();  // the master was faster
}

void LobbyManager::Hear(RoomService::News news) {
  RoomService& line = RoomService::own();
  switch (news) {
    case RoomService::RoomsChanged:
      return ShowRooms();
    case RoomService::Joined:
      LumoUIPanel::Instance()->HideLoadingPanel();
      return ShowRoom();
    case RoomService::JoinFailed:
      LumoUIPanel::Instance()->HideLoadingPanel();
      return Say("Multi_FailedJoin");
    case RoomService::Created:
      return CreateRoomPanel->hide();
    case RoomService::CreateFailed:
      LumoUIPanel::Instance()->HideLoadingPanel();
      return Say("Multi_FailedCreate");
    case RoomService::PlayersChanged:
      return InRoomPlayerListUpdate();
    case RoomService::MasterChanged:
      return ShowMaster();
    case RoomService::Moved:
      return line.room()->InLesson ? MatchChoice::OpenLesson() : ShowMaster();
    case RoomService::Lost:
      LumoUIPanel::Instance()->HideLoadingPanel();
      RoomPanel->hide();
      return Say("NetworkError", [](bool) { RoomService::own().connect(GameManager::Instance()->CurrentUser->UserName); });
    default:
      return;
  }
}

// --- The list of rooms ---

// A row stays as long as its room does: the news that a friend came in must not take it from under a finger.
void LobbyManager::ShowRooms() {
  List<Ref<SceneObject>> old = ListMatchesParent->children();
  bool any = false;
  for (const RoomEntry& room : RoomService::own().rooms()) {
    if (room.MaxPlayers == 0) continue;  // no longer there
    auto row = std::ranges::find_if(old, [&](const auto& one) { return one && one->template get<LobbyServerEntry>()->roomInfo.Name == room.Name; });
    Ref<SceneObject> shown = row == old.end() ? RowList{ListMatchesParent, ListMatchesOneItemPrefab}.add() : *row;
    if (row != old.end()) old.erase(row);
    shown->get<LobbyServerEntry>()->Populate(room);
    any = true;
  }
  for (const auto& gone : old) destroy(gone);
  NoRooms->setShown(!any);
}

void LobbyManager::OnJoinMatchButton(Ref<SceneObject> row) {
  LumoUIPanel::Instance()->ShowLoading();
  RoomService::own().join(row->get<LobbyServerEntry>()->roomInfo.Name);
}

void LobbyManager::OnBackButton() {
  Ref<GameManager> app = GameManager::Instance();
  app->MultiplayerMode = false;
  app->ClearChoice();
  app->CurrentDifficulty = GameManager::Easy;
  RoomService::own().disconnect();
  SceneMgr::Instance()->GoStartMenu();
}

// --- Making a room ---

void LobbyManager::OnCreateRoomPanelOpenButton() {
  CreateRoomNameInputField->setText("");
  CreateRoomCategory2Dropdown->hide();
  List<std::string> names;
  for (const Category1MenuModel& grade : MatchChoice::Grades()) names.push_back(grade.GetCategory1NameByLanguageCode(GameManager::Instance()->LanguageCode));
  CreateRoomPanel->show();
  Offer(CreateRoomCategory1Dropdown, names);
}

Routine LobbyManager::Category1DropdownValueChangedCoroutine(int index) {
  co_await nextFrame();
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentCategory1 = MatchChoice::Grades()[static_cast<std::size_t>(index)];
  List<std::string> names;
  for (const Category2MenuModel& chapter : MatchChoice::Chapters(*app->CurrentCategory1))
    names.push_back(chapter.GetCategory2NameByLanguageCode(app->LanguageCode));
  CreateRoomCategory2Dropdown->show();
  Offer(CreateRoomCategory2Dropdown, names);
}

// By its place in the list: chapters of two grades may have the same title.
Routine LobbyManager::Category2DropdownValueChangedCoroutine(int index) {
  co_await nextFrame();
  Ref<GameManager> app = GameManager::Instance();
  app->CurrentCategory2 = MatchChoice::Chapters(*app->CurrentCategory1)[static_cast<std::size_t>(index)];
}

void LobbyManager::OnDifficultySetEasy() { MatchChoice::ChooseDifficulty(GameManager::Easy); }
void LobbyManager::OnDifficultySetNormal() { MatchChoice::ChooseDifficulty(GameManager::Normal); }
void LobbyManager::OnDifficultySetHard() { MatchChoice::ChooseDifficulty(GameManager::Hard); }

void LobbyManager::OnCreateRoomButton() {
  const std::string& name = CreateRoomNameInputField->text();
  Ref<Toggle> difficulty = CreateRoomDifficultyToggleGroup->on();
  if (name.empty()) return Say("Multi_EnterRoomName");
  if (!difficulty) return Say("Multi_ChooseDifficulty");
  difficulty->changed(true);  // what is shown counts, though another room may have set another one since
  LumoUIPanel::Instance()->ShowLoading();
  RoomService::own().create(name, MatchChoice::ForRoom());
}

// --- In a room ---

void LobbyManager::ShowRoom() {
  const Room& room = *RoomService::own().room();
  if (!MatchChoice::TakeFrom(room.Properties)) {  // made by a newer app, or by none at all
    OnRoomPanelBackButton();
    return Say("Multi_FailedJoin");
  }
  RoomPanel->show();
  RoomPanelRoomName->text = room.Name;
  ShowMaster();
  InRoomPlayerListUpdate();
}

void LobbyManager::ShowMaster() {
  RoomPanelGameStartButton->setShown(RoomService::own().isMaster());
  RoomPanelWaiting->setShown(!RoomService::own().isMaster());
  RoomPanelWaiting->child("Text")->get<Worded>()->say(RoomService::own().room()->InLesson ? "Multi_WaitForEnd" : "Multi_WaitForStart");
  RoomPanelRoomOwnerName->text = RoomService::own().room()->Members.front().NickName;
}

void LobbyManager::InRoomPlayerListUpdate() {
  RowList rows{RoomPanelPlayerListParent, RoomPanelPlayerListPrefab};
  rows.clear();
  for (const RoomMember& player : RoomService::own().room()->Members) {
    Ref<SceneObject> row = rows.add();
    row->get<LobbyPlayer>()->UserNameText->text = player.NickName;
    ShowFace(row, player);
  }
}

void LobbyManager::OnRoomPanelBackButton() {
  RoomPanel->hide();
  RoomService::own().leave();
}
