// The sign-up: policy, student or teacher, details, and a student's teacher, one panel after the other. Then the new user is logged in.
#pragma once
#include "app/model/account.h"
#include "app/model/study.h"
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/toggle.h"

// Google: for an account of the device, which brings its address and needs no password.
enum class SignUpPanelModeEnum { Normal = 0, Google = 1 };

class SignUpPanelController : public Component {
 public:
  SignUpPanelModeEnum SignUpPanelMode = SignUpPanelModeEnum::Normal;  // set it before the panel is shown
  Ref<InputField> ID, Name, Password, PasswordCheck, TeacherID, Grade;
  Ref<SceneObject> LoginPanel, IDCheckButton;
  Ref<SceneObject> PrivacyPanel, JobSelectPanel, UserInfoPanel, TeacherIdPanel;
  Ref<SceneObject> UserInfoNextButton, UserInfoSignUpButton;
  Ref<Toggle> PolicyAgreeToggle;
  Ref<Button> MemberJoinButton;
  Ref<Image> Board;  // behind the panels
  std::string TeacherBoardImage, StudentBoardImage;
  FIELDS(SignUpPanelController, ID, Name, Password, PasswordCheck, TeacherID, Grade, LoginPanel, IDCheckButton, PrivacyPanel, JobSelectPanel, UserInfoPanel,
         TeacherIdPanel, UserInfoNextButton, UserInfoSignUpButton, PolicyAgreeToggle, MemberJoinButton, Board, TeacherBoardImage, StudentBoardImage)
  ACTIONS(SignUpPanelController, OnIDChanged, OnIDCheckButton, OnPolicyAgreeCheck, OnMemberJoinButton, OnJobSelectButton, OnNextButton, OnBeforeButton,
          OnTeacherSearchButton, OnSignUpButton)

  void OnIDChanged() { IDChecked = false; }
  void OnIDCheckButton();
  void OnPolicyAgreeCheck();
  void OnMemberJoinButton() { SetPanel(JobSelectPanel); }
  void OnJobSelectButton(const std::string& Job);  // "Teacher" or "Student"
  void OnNextButton();
  void OnBeforeButton();
  void OnTeacherSearchButton();
  void OnSignUpButton();

 protected:
  void onEnable() override;
  void onDisable() override { LoginPanel->show(); }

 private:
  bool isFilledIn() const;  // a student's details; else says what is missing
  void SetPanel(const Ref<SceneObject>& panel);
  void AssignInputToModel();
  void SignUpResult(const MaybeText& reply);
  void SignUpSuccess();
  void AddLevelInfo();
  bool isPlatformAccount() const { return SignUpPanelMode == SignUpPanelModeEnum::Google; }

  UserModel NewUserModel;
  std::string placeholderPassword;  // of an account that nobody logs into by password
  bool IDChecked = false;           // the address is known to be free
  std::string unanswered;           // the address of an account that was asked for, and no answer came
};
