#include "net/user_auth_controller.h"

#include "app/game_manager.h"
#include "app/model/user_game_data.h"
#include "app/utilities/string_util.h"
#include "engine/base/names.h"
#include "net/dialogs.h"
#include "net/level.h"
#include "net/network_data.h"
#include "net/sign_up_panel_controller.h"
#include "net/with_loading.h"

static void rememberLogin(const std::string& email, const std::string& pass) {
  UserGameData::SaveStringData("LoginID", email);
  UserGameData::SaveStringData("LoginPassword", pass);
}

void requireUser(std::function<void()> ok, std::function<void()> fail) {
  if (GameManager::Instance()->CurrentUser)
    ok();
  else
    UserAuthController::Instance()->Initialize(std::move(ok), std::move(fail));
}

void UserAuthController::Init() {
  SingletonPattern::Init();
  GameManager::Instance()->signedOut = [self = Ref(this)] {
    if (self) self->SignedInUser.reset();
  };
}

void UserAuthController::Initialize(std::function<void()> successCallback, std::function<void()> failCallback) {
  stopRoutines();
  show();
  LoginPanel->hide();
  SuccessCallback = std::move(successCallback);
  FailCallback = std::move(failCallback);
  run(Open());
}

Routine UserAuthController::Open() {
  co_await nextFrame();
  platformButton->setShown(accountSignIn().available());
  LoginPanel->show();
  levelPanel = world().scene().getInChildren<Level>();
  OnLoginView();
}

void UserAuthController::OnLoginView() {
  inputFieldId->setText("");
  inputFieldPass->setText("");
  std::string email = UserGameData::GetStringData("LoginID");
  if (email.empty()) return;
  inputFieldId->setText(email);
  const std::string password = UserGameData::GetStringData("LoginPassword");
  inputFieldPass->setText(password);
  if (!password.empty()) Login();  // the key ring may be locked: then somebody types it
}

void UserAuthController::Login() {
  if (!StringUtil::IsValidEmail(inputFieldId->text())) return showPhrase("Login_ValidEmail");
  std::string why;
  if (!StringUtil::IsPasswordValid(inputFieldPass->text(), why)) return showPhrase("Login_ValidPassword");
  LoginProcessInternal(inputFieldId->text(), inputFieldPass->text());
}

void UserAuthController::LoginProcessInternal(const std::string& email, const std::string& pass) {
  std::string model = toJson(UserLoginModel{.Email = email, .Password = pass, .Device = toJson(UserGameData::GetUserDeviceInfo())});
  withLoading([&](auto done) { NetworkData::Login(model, done); },
              [=, self = Ref(this)](const MaybeText& reply) {
                if (self) self->LoginAnswered(reply, email, pass);
              });
}

void UserAuthController::LoginAnswered(const MaybeText& reply, const std::string& email, const std::string& pass) {
  auto forget = [](bool) { rememberLogin("", ""); };
  if (reply == ApiResultModel::NETWORK_RESULT_ERROR) return showPhrase("NetworkError", "Ok", forget);
  if (reply == ApiResultModel::NETWORK_RESULT_FAIL) return showPhrase("Login_Failed", "Ok", forget);
  std::optional<UserModel> user = fromJson<UserModel>(reply);
  if (!user) return;
  rememberLogin(email, pass);
  LoginSuccess(*user);
}

void UserAuthController::LoginSuccess(const UserModel& userModel) {
  Ref<GameManager> state = GameManager::Instance();
  state->CurrentUser = userModel;
  if (!state->HoldsLevel()) state->levelInfoData.reset();
  bool student = userModel.UserType == Constants::USERTYPE_STUDENT;
  if (levelPanel) levelPanel->setShown(student);
  if (levelPanel && student) levelPanel->get<Level>()->GetLevelInfo();
  LumoUIPanel::Instance()->HideLoadingPanel();
  hide();
  if (SuccessCallback) SuccessCallback();
}

void UserAuthController::SignUp() {
  signupPanel->get<SignUpPanelController>()->SignUpPanelMode = SignUpPanelModeEnum::Normal;
  signupPanel->show();
}

void UserAuthController::OnBackBtnClickedViewUserAuth() {
  if (signupPanel->shownItself()) return signupPanel->hide();
  hide();
  if (FailCallback) FailCallback();
}

void UserAuthController::OnGoogleSigninButton() {
  if (platformSignIn.done()) platformSignIn = run(GoogleSignIn());
}

// An answer that a routine waits for; it may come when the routine has long ended.
template <class T>
struct Awaited {
  std::shared_ptr<std::optional<T>> answer = std::make_shared<std::optional<T>>();
  void operator()(const T& given) const { *answer = given; }
  bool here() const { return answer->has_value(); }
  const T& operator*() const { return **answer; }
};

Routine UserAuthController::GoogleSignIn() {
  Awaited<std::optional<PlatformAccount>> account;
  accountSignIn().signIn({.requestEmail = true, .webClientId = GoogleWebClientId}, account);
  co_await until([=] { return account.here(); });
  if (!*account) co_return;
  SignedInUser = *account;
  std::string email = SignedInUser->Email;

  Awaited<MaybeText> taken;
  NetworkData::IsEmailExist(email, taken);
  co_await until([=] { return taken.here(); });
  if (*taken == "false") {
    signupPanel->get<SignUpPanelController>()->SignUpPanelMode = SignUpPanelModeEnum::Google;
    signupPanel->show();
    co_return;
  }
  Awaited<MaybeText> found;
  NetworkData::GetUserByEmail(email, found);
  co_await until([=] { return found.here(); });
  if ((*found).isNull()) co_return showPhrase("NetworkError");
  std::optional<UserModel> user = fromJson<UserModel>(*found);
  // Never another account than the one that was asked for.
  if (!user || !sameName(user->Email, email)) co_return;
  if (user->isSocialSignUp == 1)
    LoginSuccess(*user);
  else
    showPhrase("Login_GoogleEmailExist", "OK");
}
COMPONENT(UserAuthController)
