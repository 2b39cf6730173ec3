// The lobby for matches: open rooms to join, a panel to make one, and the room in which players wait for its master to start.
//
// Back from a match everybody is still in the room.
#pragma once
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/input_field.h"
#include "engine/ui/toggle.h"
#include "net/room_service.h"

// A row of the room list.
class LobbyServerEntry : public Component {
 public:
  Ref<Worded> serverInfoText, slotInfo;  // the room's name, and how many are in it
  Ref<Button> joinButton;
  RoomEntry roomInfo;
  FIELDS(LobbyServerEntry, serverInfoText, slotInfo, joinButton)

  void Populate(const RoomEntry& room);
};

// A row of the room's player list.
class LobbyPlayer : public Component {
 public:
  Ref<Worded> UserNameText;
  FIELDS(LobbyPlayer, UserNameText)
};

class LobbyManager : public Component {
 public:
  Ref<SceneObject> ListMatchesOneItemPrefab, ListMatchesParent, NoRooms;

  Ref<SceneObject> CreateRoomPanel;
  Ref<InputField> CreateRoomNameInputField;
  Ref<Dropdown> CreateRoomCategory1Dropdown, CreateRoomCategory2Dropdown;  // grade and chapter
  Ref<ToggleGroup> CreateRoomDifficultyToggleGroup;

  Ref<SceneObject> RoomPanel;
  Ref<Label> RoomPanelRoomName, RoomPanelRoomOwnerName;
  Ref<SceneObject> RoomPanelPlayerListParent;
  Ref<LobbyPlayer> RoomPanelPlayerListPrefab;
  Ref<SceneObject> RoomPanelGameStartButton, RoomPanelWaiting;  // the master's; what the others see there
  FIELDS(LobbyManager, ListMatchesOneItemPrefab, ListMatchesParent, NoRooms, CreateRoomPanel, CreateRoomNameInputField, CreateRoomCategory1Dropdown,
         CreateRoomCategory2Dropdown, CreateRoomDifficultyToggleGroup, RoomPanel, RoomPanelRoomName, RoomPanelRoomOwnerName, RoomPanelPlayerListParent,
         RoomPanelPlayerListPrefab, RoomPanelGameStartButton, RoomPanelWaiting)
  ACTIONS(LobbyManager, OnJoinMatchButton, OnCreateRoomPanelOpenButton, OnCreateRoomCategory1DropdownValueChanged, OnCreateRoomCategory2DropdownValueChanged,
          OnDifficultySetEasy, OnDifficultySetNormal, OnDifficultySetHard, OnCreateRoomButton, OnCreateRoomPanelCancelButton, OnRoomPanelGameStartButton,
          OnRoomPanelBackButton, OnBackButton)

  void OnJoinMatchButton(Ref<SceneObject> row);

  void OnCreateRoomPanelOpenButton();
  void OnCreateRoomCategory1DropdownValueChanged(int index) { run(Category1DropdownValueChangedCoroutine(index)); }
  void OnCreateRoomCategory2DropdownValueChanged(int index) { run(Category2DropdownValueChangedCoroutine(index)); }
  void OnDifficultySetEasy();
  void OnDifficultySetNormal();
  void OnDifficultySetHard();
  void OnCreateRoomButton();
  void OnCreateRoomPanelCancelButton() { CreateRoomPanel->hide(); }

  void OnRoomPanelGameStartButton() { RoomService::own().leadToLesson(); }
  void OnRoomPanelBackButton();
  void InRoomPlayerListUpdate();

  void OnBackButton();

 protected:
  void start() override;

 private:
  void Enter();
  void Hear(RoomService::News news);
  void ShowRooms();
  void ShowRoom();
  void ShowMaster();
  Routine Category1DropdownValueChangedCoroutine(int index);
  Routine Category2DropdownValueChangedCoroutine(int index);
};
