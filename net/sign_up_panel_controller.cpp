/*
 * Leads through one panel at a time, gathers the fields in NewUserModel and sends it to the
 * service, then fills in the login form and logs in. The chosen UserType decides which button ends
 * the details panel and which request goes out. IDChecked must be true before anything is sent;
 * OnIDChanged() clears it. An address whose sign-up got no readable answer is kept in
 * `unanswered`, so that a second try isn't refused as a duplicate.
 */
#include "net/sign_up_panel_controller.h"

#include <sodium.h>

#include "app/model/user_game_data.h"
#include "app/utilities/string_util.h"
#include "engine/base/numbers.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/user_auth_controller.h"
#include "net/user_search_controller.h"
#include "net/with_loading.h"

// The option "platform-password", else another one for each account: only the login right after the sign-up needs it.
static std::string passwordForPlatformAccount() {
  if (std::string set = option("platform-password"); !set.empty()) return set;
  // Only a negative result is a failure: 1 means that it had been started before.
  if (sodium_init() < 0) throw Error("the crypto library does not start");
  std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz", password(12, ' ');
  for (char& letter : password) letter = letters[randombytes_uniform(static_cast<std::uint32_t>(letters.size()))];
  return password;
}

void SignUpPanelController::onEnable() {
  LoginPanel->hide();
  NewUserModel = {};
  NewUserModel.InvitedCode = MerchantGUID::GetMerchantGUID();
  PolicyAgreeToggle->set(false);
  OnPolicyAgreeCheck();
  for (const Ref<InputField>& field : {ID, Name, Password, PasswordCheck, TeacherID}) field->setText("");
  ID->readOnly = isPlatformAccount();
  for (const Ref<SceneObject>& part : {IDCheckButton, Ref<SceneObject>(Password), Ref<SceneObject>(PasswordCheck)}) part->setShown(!isPlatformAccount());
  if (isPlatformAccount()) {
    placeholderPassword = passwordForPlatformAccount();
    ID->setText(UserAuthController::Instance()->SignedInUser.value_or(PlatformAccount()).Email);
    // Set after the text: if setText() reports a change, OnIDChanged() clears the flag.
    IDChecked = true;
  }
  SetPanel(PrivacyPanel);
}

void SignUpPanelController::SetPanel(const Ref<SceneObject>& panel) {
  for (const Ref<SceneObject>& each : {PrivacyPanel, JobSelectPanel, UserInfoPanel, TeacherIdPanel}) each->setShown(each == panel);
  // UserType must be set before this is called: a teacher signs up from the details panel, a
  // student goes on to the teacher's panel.
  bool teacher = NewUserModel.UserType == Constants::USERTYPE_TEACHER;
  Board->picture = teacher ? TeacherBoardImage : StudentBoardImage;
  UserInfoSignUpButton->setShown(teacher);
  UserInfoNextButton->setShown(!teacher);
}

void SignUpPanelController::OnIDCheckButton() {
  if (ID->text().empty()) return showPhrase("SignUp_NotInputID", "OK");
  if (!StringUtil::IsValidEmail(ID->text())) return showPhrase("SignUp_NotEmail", "OK");
  NetworkData::IsEmailExist(ID->text(), [self = Ref(this), asked = ID->text()](const MaybeText& reply) {
    // An answer counts only for the address that still stands in the field.
    if (!self || !self->isShown() || self->ID->text() != asked) return;
    // A taken address passes when it is the unanswered one, as that account may be this user's
    // own. A reply other than these two counts as taken.
    self->IDChecked = reply == "false" || (reply == "true" && self->unanswered == asked);
    showPhrase(self->IDChecked ? "SignUp_CanUseID" : "SignUp_CannotUseID", "OK");
  });
}

void SignUpPanelController::OnPolicyAgreeCheck() { MemberJoinButton->interactable = PolicyAgreeToggle->on(); }

void SignUpPanelController::OnJobSelectButton(const std::string& Job) {
  if (Job == "Teacher") NewUserModel.UserType = Constants::USERTYPE_TEACHER;
  if (Job == "Student") NewUserModel.UserType = Constants::USERTYPE_STUDENT;
  Grade->setShown(NewUserModel.UserType == Constants::USERTYPE_STUDENT);
  SetPanel(UserInfoPanel);
}

// Stops at the first thing that is wrong, so one message shows at a time.
bool SignUpPanelController::isFilledIn() const {
  auto refuse = [](const std::string& phrase) { return showPhrase(phrase), false; };
  if (!StringUtil::IsValidEmail(ID->text())) return refuse("SignUp_ValidEmail");
  if (!isPlatformAccount()) {
    std::string why;
    if (!StringUtil::IsPasswordValid(Password->text(), why)) {
      LumoUIPanel::Instance()->ShowAlertWithSingleButton("", why, "Ok");
      return false;
    }
    if (Password->text() != PasswordCheck->text()) return refuse("SignUp_ValidPasswordCheck");
  }
  if (Name->text().empty()) return refuse("SignUp_ValidName");
  return !Grade->text().empty() || refuse("SignUp_ValidSchoolYear");
}

void SignUpPanelController::OnNextButton() {
  if (!isFilledIn()) return;
  AssignInputToModel();
  SetPanel(TeacherIdPanel);
}

void SignUpPanelController::OnBeforeButton() {
  AssignInputToModel();
  SetPanel(UserInfoPanel);
}

void SignUpPanelController::OnTeacherSearchButton() {
  UserSearchController::Open(SearchModeEnum::Teacher, [self = Ref(this)](const std::optional<UserModel>& teacher) {
    if (self) self->TeacherID->setText(teacher ? teacher->Email : MaybeText());
  });
}

void SignUpPanelController::AssignInputToModel() {
  UserModel& user = NewUserModel;
  user.Email = ID->text();
  user.UserName = Name->text();
  // For a platform account both fields are hidden and empty, so the password made in onEnable()
  // goes in their place, and SignUpSuccess() logs in with it.
  user.Password = isPlatformAccount() ? placeholderPassword : Password->text();
  user.ConfirmPassword = isPlatformAccount() ? placeholderPassword : PasswordCheck->text();
  user.InstitutionId = TeacherID->text();
  user.Grade = toInt(Grade->text());
  user.PostCode = user.Country = user.CountryCode = user.Address = "NotUsed";
  user.DeviceInfo = toJson(UserGameData::GetUserDeviceInfo());
  user.isSocialSignUp = isPlatformAccount();
}

void SignUpPanelController::OnSignUpButton() {
  if (!IDChecked) return showPhrase("SignUp_NeedCheckID", "OK");
  AssignInputToModel();
  auto registerUser = NewUserModel.UserType == Constants::USERTYPE_TEACHER ? &NetworkData::RegisterTeacher : &NetworkData::RegisterStudent;
  withLoading([&](auto done) { registerUser(NewUserModel, done); },
              [self = Ref(this)](const MaybeText& reply) {
                if (self) self->SignUpResult(reply);
              });
}

void SignUpPanelController::SignUpResult(const MaybeText& reply) {
  auto envelope = fromJson<ApiResultModel>(reply);
  // The envelope may say success and still hold no readable user; then `user` is empty and the
  // sign-up counts as failed.
  auto user = envelope && envelope->NetworkResult == ApiResultModel::NETWORK_RESULT_SUCCEED ? fromJson<UserModel>(envelope->ResultData) : std::nullopt;
  // Made by an earlier press whose answer was lost: the login that follows shows whether it is this child's.
  bool made = envelope && envelope->NetworkResult == ApiResultModel::NETWORK_RESULT_ALREADY && unanswered == NewUserModel.Email;
  // Example: the first press gets no readable answer and the address is kept; the second is told
  // that the account exists, `made` is true, and the login goes ahead with Uid 0.
  if (!envelope) unanswered = NewUserModel.Email;
  if (!user && !made) return showPhrase("SignUp_SignUpError");
  NewUserModel.Uid = user ? user->Uid : 0;
  showPhrase("SignUp_SignUpSuccess", "Ok", [self = Ref(this)](bool) {
    if (self) self->SignUpSuccess();
  });
}

void SignUpPanelController::SignUpSuccess() {
  // Hiding comes first: onDisable() shows the login panel, and only then are its fields filled.
  hide();
  if (NewUserModel.UserType == Constants::USERTYPE_STUDENT && NewUserModel.Uid > 0) AddLevelInfo();
  Ref<UserAuthController> login = UserAuthController::Instance();
  login->inputFieldId->setText(NewUserModel.Email);
  login->inputFieldPass->setText(NewUserModel.Password);
  login->Login();
}

// Nobody waits for the answer: if this fails, or was left out for want of a Uid, freshLevel() in
// net/shared_records.cpp makes the record before the first change.
void SignUpPanelController::AddLevelInfo() { NetworkData::AddUserGameData(UserGameDataWeb::First(NewUserModel.Uid)); }
COMPONENT(SignUpPanelController)
