/*
 * Lets a press lead from a PortalController to the scene "GridMenu"; the other components named
 * here get no behaviour in this place.
 */
#include "menu/start/grid_menu.h"

#include "app/scene_mgr.h"
#include "app/touch/get_input.h"

COMPONENT(GridItem)
COMPONENT(GridItem1)
COMPONENT(GridItem2)
COMPONENT(GridViewClick)
COMPONENT(GridViewClickHorizontal)
COMPONENT(PortalController)
COMPONENT(GridViewGames)
COMPONENT(GridViewGrade)
COMPONENT(MenuController)
COMPONENT(ContentsListScrollView)
COMPONENT(CategoryImporter)
COMPONENT(StartMenuScrollView)
COMPONENT(Category1MenuScrollView)
COMPONENT(Category2MenuScrollView)
COMPONENT(Category3MenuScrollView)

void PortalController::update() {
  // Asked only after a press; without that scene the press does nothing.
  if (GetInput::InputDown() && canLoadScene("GridMenu")) SceneMgr::Instance()->ChangeScene("GridMenu");
}
