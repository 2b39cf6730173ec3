// Dialogs: a pool of copies of four templates, the newest on top.
#pragma once
#include "engine/ui/input_field.h"
#include "engine/ui/label.h"

class SimpleAlert;

// One open dialog. A template may lack any of the labels.
class SimpleAlertWithCallback : public Component {
 public:
  static constexpr const char* TAG = "[SimpleAlertWithCallback]";
  std::function<void(bool)> callback;
  std::function<void(std::string)> StringCallback;
  Ref<Worded> uiTextTitle, uiTextMessage, uiBtnTextOkSingle, uiBtnTextOk, uiBtnTextCancel;
  Ref<InputField> uiInputField;
  std::string btnStrOk = "OK", btnStrCancel = "Cancel";
  Ref<SimpleAlert> simpleAlert;  // the pool that owns it
  FIELDS(SimpleAlertWithCallback, uiTextTitle, uiTextMessage, uiBtnTextOkSingle, uiBtnTextOk, uiBtnTextCancel, uiInputField)
  ACTIONS(SimpleAlertWithCallback, OKBtnClicked, CancelBtnClicked, HideInputFieldPanel)

  void ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText, std::function<void(bool)> callback);
  void ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText, const std::string& cancelText,
                                         std::function<void(bool)> callback);
  void ShowInputFieldPanel(const std::string& title, const std::string& defaultText, InputField::Content contentType, int characterLimit,
                           std::function<void(std::string)> callback);

  // The answer is told before the dialog goes, so that it may open the next one.
  void OKBtnClicked() { answer(true); }
  void CancelBtnClicked() { answer(false); }
  void HideInputFieldPanel();

 private:
  void answer(bool ok);
};

class SimpleAlert : public Component {
 public:
  static constexpr const char* TAG = "[SimpleAlert]";
  List<Ref<SceneObject>> alertObjects;  // one button; OK and Cancel in two looks; a line to type in
  List<Ref<SceneObject>> alertPool;     // the open ones, oldest first
  FIELDS(SimpleAlert, alertObjects)

  void ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText, std::function<void(bool)> callback);
  void ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText, const std::string& cancelText,
                                         std::function<void(bool)> callback);
  void ShowInputFieldPanel(const std::string& title, const std::string& defaultText, InputField::Content contentType, int characterLimit,
                           std::function<void(std::string)> callback);
  Ref<SimpleAlertWithCallback> GetAlert(int alertTemplate);
  void DestroyAlert(const Ref<SceneObject>& alert);
  void DestoryAllAlerts();
};
