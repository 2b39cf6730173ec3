// The games of a menu level, to be played in their order: the next one shines, earlier ones can be played again, later ones are closed.
#pragma once
#include "app/touch/tap_or_scroll.h"
#include "engine/ui/image.h"
#include "kinder/suite/play/run_once.h"
#include "lesson/game_tile.h"

// The items of a level, 1 or 2; any other level has none.
struct MenuItemLevel {
  explicit MenuItemLevel(int level = 0);
  List<int> itemNames;  // the games' numbers in the suite's list

  int GetItemCount() const { return itemNames.count(); }
  std::string GetItemLabelText(int item) const;     // the phrase of its title
  List<std::string> GetItemSprite(int item) const;  // what one does in it
};

// What the child has reached, kept on this device.
class ChapterHandler : public RunOnce<ChapterHandler> {
 public:
  static constexpr const char* OBJECT = "ChapterHandler";
  static constexpr int CHAPTER_PLAY_FIRSTTIME = 0, CHAPTER_PLAY_MORETHANONCE = 1;

  // The number of the game that comes next in the chosen level; behind the last one's when all have been played, 0 in a level without games.
  int IndexToPlay() const;
  void SetIndexToPlay(int number);
  int GetBlickItemIdx() const;  // the same as a place among the level's items: which one calls the child

  int CheckStageStatus(int stage) const;  // one of the two above
  void SetStageStatus(int stage);
  void ResetStageStatus();
};

class ItemDatabase : public Component {
 public:
  Ref<GameTile> slotPrefab;
  Ref<Image> ground;
  FIELDS(ItemDatabase, slotPrefab, ground)

  // A tap on an item: none when the finger scrolled.
  void Judge(const Ref<SceneObject>& item);

 protected:
  void start() override;

 private:
  void AddItem(int item);
  MenuItemLevel menuItemList;
};

class VerticalClickEventListener : public TapOrScroll {};

// The same for the ItemDatabase beside it, in pixels: on a small screen a finger may move further than the world's measure allows.
class ItemClickEvent : public Component {
 public:
  float dragIdentifier = 8;  // a tap moves less
  FIELDS(ItemClickEvent, dragIdentifier)

 protected:
  void update() override;

 private:
  float startY = 0;
};
