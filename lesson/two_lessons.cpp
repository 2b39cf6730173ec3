#include "lesson/two_lessons.h"

#include "app/game_manager.h"

COMPONENT(TwoLessons)

void TwoLessons::awake() {
  bool other = GameManager::Instance()->IsSecondLesson();
  destroy(other ? first : second);
  (other ? second : first)->show();
}
