// Pieces of an older menu in the form of a grid. Nothing in the start menu makes them; scenes may still hold them.
#pragma once
#include "app/touch/tap_or_scroll.h"
#include "engine/ui/label.h"

class GridItem : public Component {
 public:
  int itemIndex = 0;
  std::string itemName, sceneName;
  FIELDS(GridItem, itemIndex, itemName, sceneName)
};

// Its title is shown as soon as it is set.
class GridItem2 : public Component {
 public:
  Ref<Label> gridTitle;
  std::string TitleNoarmalized;
  FIELDS(GridItem2, gridTitle, TitleNoarmalized)

  const std::string& Title() const { return title; }
  void SetTitle(const std::string& text) { gridTitle->text = title = text; }

 private:
  std::string title;
};
class GridItem1 : public GridItem2 {
 public:
  std::string SceneName;
  FIELDS(GridItem1, SceneName)
};

class GridViewClick : public TapOrScroll {};
class GridViewClickHorizontal : public GridViewClick {
 protected:
  void update() override { Listen({1, 0}, 0.03); }
};

// A press anywhere leads to the scene "GridMenu".
class PortalController : public Component {
 protected:
  void update() override;
};

class GridViewGames : public Component {};
class GridViewGrade : public Component {};
class MenuController : public Component {};
class ContentsListScrollView : public Component {};
class CategoryImporter : public Component {};
class StartMenuScrollView : public Component {};
class Category1MenuScrollView : public StartMenuScrollView {};
class Category2MenuScrollView : public StartMenuScrollView {};
class Category3MenuScrollView : public StartMenuScrollView {};
