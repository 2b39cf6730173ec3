/*
 * Makes dialogs as copies of scene templates and hands back what the child answers. SimpleAlert
 * picks the template, keeps the copy in alertPool and lets it fill in its own texts and callback.
 * An answer travels back the other way: the dialog hides, calls its callback and has SimpleAlert
 * destroy it. Closing all dialogs at once calls no callback.
 */
#include "app/dialogs/simple_alert.h"

#include "engine/base/random.h"

static void setText(const Ref<Worded>& label, const std::string& text) {
  // A template may do without a label, such as a title; its text is then dropped.
  if (label) label->text = text;
}

void SimpleAlertWithCallback::ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText,
                                                        std::function<void(bool)> answered) {
  setText(uiTextTitle, title);
  setText(uiTextMessage, message);
  setText(uiBtnTextOkSingle, buttonText);
  btnStrOk = buttonText;
  callback = std::move(answered);
}

void SimpleAlertWithCallback::ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText,
                                                                const std::string& cancelText, std::function<void(bool)> answered) {
  setText(uiTextTitle, title);
  setText(uiTextMessage, message);
  setText(uiBtnTextOk, okText);
  setText(uiBtnTextCancel, cancelText);
  btnStrOk = okText;
  btnStrCancel = cancelText;
  callback = std::move(answered);
}

void SimpleAlertWithCallback::ShowInputFieldPanel(const std::string& title, const std::string& defaultText, InputField::Content contentType, int characterLimit,
                                                  std::function<void(std::string)> typed) {
  setText(uiTextTitle, title);
  uiInputField->content = contentType;
  uiInputField->limit = characterLimit;
  uiInputField->setText(defaultText);
  uiInputField->focus();
  StringCallback = std::move(typed);
}

void SimpleAlertWithCallback::answer(bool ok) {
  // The order matters: hidden first, so that the dialog is out of sight for whatever the callback
  // shows, and destroyed last, because the callback is a member of this very dialog.
  hide();
  if (callback) guarded(this, "dialog", [&] { callback(ok); });
  // The callback may have closed all dialogs already; DestroyAlert then no longer finds this one
  // and does nothing.
  simpleAlert->DestroyAlert(this);
}

void SimpleAlertWithCallback::HideInputFieldPanel() {
  hide();
  if (StringCallback) StringCallback(uiInputField->text());
}

void SimpleAlert::ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText,
                                            std::function<void(bool)> callback) {
  GetAlert(0)->ShowAlertWithSingleButton(title, message, buttonText, std::move(callback));
}

void SimpleAlert::ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText,
                                                    const std::string& cancelText, std::function<void(bool)> callback) {
  // Templates 1 and 2 serve the same purpose, and chance decides between them. Both therefore need
  // the same labels and buttons.
  GetAlert(chance().between(1, 2))->ShowConfirmDialogueWithTwoButtons(title, message, okText, cancelText, std::move(callback));
}

void SimpleAlert::ShowInputFieldPanel(const std::string& title, const std::string& defaultText, InputField::Content contentType, int characterLimit,
                                      std::function<void(std::string)> callback) {
  GetAlert(3)->ShowInputFieldPanel(title, defaultText, contentType, characterLimit, std::move(callback));
}

Ref<SimpleAlertWithCallback> SimpleAlert::GetAlert(int alertTemplate) {
  // alertObjects is used by position: 0 is the message with one button, 1 and 2 are questions, 3
  // is for typing. Changing their order in the scene changes which dialog appears.
  Ref<SceneObject> alert = copy(alertObjects[static_cast<std::size_t>(alertTemplate)], this);
  alert->name = "alertObject";
  alert->show();
  // Added at the end, which is where LumoUIPanel looks for the newest dialog.
  alertPool.push_back(alert);
  Ref<SimpleAlertWithCallback> made = alert->get<SimpleAlertWithCallback>();
  // The way back for answer(), which needs it to have the dialog destroyed.
  made->simpleAlert = this;
  return made;
}

void SimpleAlert::DestroyAlert(const Ref<SceneObject>& alert) {
  // Destroys only what was still in the pool, so a second call for the same dialog has no effect.
  if (alertPool.remove(alert)) destroy(alert);
}

void SimpleAlert::DestoryAllAlerts() {
  // The pool is emptied before the first dialog is destroyed, so the loop runs over a list that
  // nothing else can change.
  for (const Ref<SceneObject>& alert : std::exchange(alertPool, {})) destroy(alert);
}
COMPONENT(SimpleAlertWithCallback)
COMPONENT(SimpleAlert)
