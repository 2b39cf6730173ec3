// Logging in and out without the rest of the app, to look at with the stage tool and for tests.
#include "app/game_manager.h"
#include "net/user_auth_controller.h"

class AccountsDemo : public Component {
 public:
  Ref<Label> user;
  Ref<SceneObject> level;
  FIELDS(AccountsDemo, user, level)
  ACTIONS(AccountsDemo, logIn, logOut)

  void logIn() {
    requireUser([] {});
  }
  void logOut() {
    GameManager::Instance()->SignOut();
    level->hide();
  }

 protected:
  void update() override {
    const Maybe<UserModel>& now = GameManager::Instance()->CurrentUser;
    user->text = now ? std::string(now->UserName) : "";
  }
};
COMPONENT(AccountsDemo)
