// What lies over a lesson while its players are in a match: the clock, how many right answers each has, and the result.
//
// Each player has a clock of its own. When it has run down, the room's master leads everybody back to the lobby: once all have pressed exit,
// or 10 seconds later. Whoever is the master by then does it, so it matters to nobody who leaves.
#pragma once
#include "engine/ui/button.h"
#include "net/room_service.h"

class MultiplayerInGame : public Component {
 public:
  static inline Ref<MultiplayerInGame> Instance;  // of the running lesson
  static constexpr int TimeLimit = 180;           // seconds

  float RemainingTime = 0;
  List<RoomMember> AllPlayerList;  // who began the match; those who have left keep their last score
  Ref<Label> TimeLimitText;
  Ref<SceneObject> RankingListParent, RankingListPrefab;
  Ref<SceneObject> ResultPanel;
  List<Ref<SceneObject>> ResultPlayerList;  // the best three
  Ref<SceneObject> ResultMine;
  Ref<Button> ExitButton;
  FIELDS(MultiplayerInGame, TimeLimitText, RankingListParent, RankingListPrefab, ResultPanel, ResultPlayerList, ResultMine, ExitButton)
  ACTIONS(MultiplayerInGame, OnPlayerListButton, OnExitButton)

  static void Initialize();
  void SetupMultiplayerPanel();
  void SetMultiplayerScore(int score);
  void UpdateMultiplayerPanel();
  void OnPlayerListButton() { RankingListParent->setShown(!RankingListParent->shownItself()); }
  void ShowMultiplayerResult();
  void OnExitButton();

 private:
  void Hear(RoomService::News news);
  void TakeScores();
  void Lose();
  bool TryExit(double sinceResult);
  Routine TimeLimitCoroutine();

  PlayerProperties mine_;
};
