#include "kinder/suite/play/level_key.h"

#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "lesson/task_bar.h"

COMPONENT(LevelKey)

void LevelKey::start() {
  if (GameManager::Instance()->MultiplayerMode) return object().hide();  // all play at the same level
  if (options.empty()) {
    options = {GetTranslation("Easy"), GetTranslation("Normal"), GetTranslation("Hard")};
    pictures = {"play-stars:1", "play-stars:2", "play-stars:3"};
  }
  choose(GameManager::Instance()->CurrentDifficulty - first);
  if (Ref<TaskBar> task = findFirst<TaskBar>()) {  // makes room
    const float wide = object().size.x + 12;
    task->object().size.x -= wide;
    task->object().at.x -= wide / 2;
  }
}

int chosenLevel() {
  Ref<LevelKey> key = findFirst<LevelKey>();
  return key ? key->first + key->chosen() : GameManager::Instance()->CurrentDifficulty;
}
