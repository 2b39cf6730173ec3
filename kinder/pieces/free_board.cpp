#include "kinder/pieces/free_board.h"

#include "engine/scene/world.h"
#include "kinder/suite/play/level_key.h"
#include "lesson/task_bar.h"

COMPONENT(FreeBoard)

void FreeBoard::start() {
  Ref<SceneObject> counter = find("Round");
  if (hasLevels || !counter) return;
  counter->hide();
  const float room = counter->size.x + 12;  // which the others take
  if (Ref<LevelKey> key = findFirst<LevelKey>()) key->object().at.x += room;
  if (Ref<TaskBar> task = findFirst<TaskBar>()) {
    task->object().size.x += room;
    task->object().at.x += room / 2;
  }
}
