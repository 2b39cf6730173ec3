// Logging in. Whoever needs a signed-in user asks for one:
//
//   requireUser([this] { Save(); }, [] { SceneMgr::Instance()->GoStartMenu(); });
#pragma once
#include "app/model/account.h"
#include "app/singleton_pattern.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"
#include "net/account_sign_in.h"

class SignUpPanelController;

// Calls `ok` at once when somebody is signed in, else after the login; `fail` when the login is given up.
void requireUser(std::function<void()> ok, std::function<void()> fail = {});

class UserAuthController : public SingletonPattern<UserAuthController> {
 public:
  Ref<SceneObject> LoginPanel, signupPanel;
  Ref<InputField> inputFieldId, inputFieldPass;
  Ref<SceneObject> platformButton;  // shown where the device has accounts of its own
  std::string GoogleWebClientId;
  FIELDS(UserAuthController, LoginPanel, signupPanel, inputFieldId, inputFieldPass, platformButton, GoogleWebClientId)
  ACTIONS(UserAuthController, Login, SignUp, OnBackBtnClickedViewUserAuth, OnGoogleSigninButton)

  std::optional<PlatformAccount> SignedInUser;  // the account of the last platform sign-in

  void Init() override;
  // Opens the login; a login that this device remembers needs no key press.
  void Initialize(std::function<void()> successCallback, std::function<void()> failCallback);
  void Login();
  void SignUp();
  void OnBackBtnClickedViewUserAuth();  // closes the sign-up, or gives up the login
  void OnGoogleSigninButton();

 private:
  Routine Open();
  void OnLoginView();
  void LoginProcessInternal(const std::string& email, const std::string& pass);
  void LoginAnswered(const MaybeText& reply, const std::string& email, const std::string& pass);
  void LoginSuccess(const UserModel& userModel);
  Routine GoogleSignIn();

  std::function<void()> SuccessCallback, FailCallback;
  Ref<SceneObject> levelPanel;
  Ticket platformSignIn;
};
