#include "menu/start/grid_menu.h"

#include "app/scene_mgr.h"
#include "app/touch/get_input.h"
#include "engine/ui/pointer.h"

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

void GridViewClick::Listen(Vec2 axis, double longest) {
  if (GetInput::InputDown()) begin = dot(GetInput::GetInputBeganWorldPosition(), axis);
  if (!GetInput::InputUp()) return;
  double offset = std::abs(dot(GetInput::GetInputEndWorldPosition(), axis) - begin);
  if (clickCallback) clickCallback(offset < longest ? EventSystem::selected() : nullptr);
}

void PortalController::update() {
  if (GetInput::InputDown() && canLoadScene("GridMenu")) SceneMgr::Instance()->ChangeScene("GridMenu");
}
