// How hard the games are that a menu opens, as one to three stars. A press makes them harder, and after the hardest come easy ones again.
#include "engine/ui/image.h"
#include "kinder/suite/play/brimo_game_manager.h"
#include "lesson/pieces/lively.h"

class DifficultyKey : public Component {
 public:
  List<Ref<Image>> stars;
  FIELDS(DifficultyKey, stars)
  ACTIONS(DifficultyKey, next)

  void next() {
    Ref<BrimoGameManager> manager = BrimoGameManager::Instance();
    manager->SetUserDifficultyPref((manager->GetUserGameDifficultyPref() + 1) % stars.count());
    show();
    for (int i = 0; i <= manager->GetUserGameDifficultyPref(); ++i) lively::hop(stars[i]);
    lively::note(2 * manager->GetUserGameDifficultyPref());
  }

 protected:
  void start() override { show(); }

 private:
  void show() {
    for (int i = 0; i < stars.count(); ++i) stars[i]->object().opacity = i <= BrimoGameManager::Instance()->GetUserGameDifficultyPref() ? 1 : 0.2f;
  }
};
COMPONENT(DifficultyKey)
