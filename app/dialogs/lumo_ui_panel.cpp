/*
 * Serves dialogs and waiting panels through one shared instance. Questions and messages are passed
 * on to simpleAlert, while the loading and network panels are shown and hidden here.
 * SetPanelVisibility keeps eCurrentPanel in step with what is up, and any value but loading and
 * alert closes everything.
 */
#include "app/dialogs/lumo_ui_panel.h"

#include "engine/ui/button.h"

Ref<LumoUIPanel> LumoUIPanel::Instance() {
  if (!instance) instance = makeFrom("Prefabs/LumoUiCanvas")->get<LumoUIPanel>();
  return instance;
}

void LumoUIPanel::awake() {
  // The panel that wakes last wins: an older one is destroyed, so two never compete.
  if (instance && instance != this) destroy(instance);
  instance = this;
  SetPanelVisibility(ePanelSort::none);
}

void LumoUIPanel::ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText,
                                            std::function<void(bool)> callback) {
  simpleAlert->ShowAlertWithSingleButton(title, message, buttonText, std::move(callback));
}

void LumoUIPanel::ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText,
                                                    const std::string& cancelText, std::function<void(bool)> callback) {
  simpleAlert->ShowConfirmDialogueWithTwoButtons(title, message, okText, cancelText, std::move(callback));
}

void LumoUIPanel::ShowWaysOut() {
  // Needs an open dialog, as the newest is simply the last in the pool; call it right after
  // showing the question.
  Ref<SceneObject> answers = NewestDialog()->child("Answers");
  answers->child("Ok")->get<Button>()->picture = "door";
  answers->child("Cancel")->get<Button>()->picture = "play";
}

void LumoUIPanel::AskToTryAgain(std::function<void(bool)> answered) {
  networkErrorPanel->show();
  for (const char* name : {"Retry", "Exit"}) {
    Ref<Button> button = networkErrorPanel->child(name)->get<Button>();
    // The buttons are used again for each question; without this an earlier question's callback
    // would be called as well.
    button->pressed.clear();
    button->pressed.add([this, answered, again = button->name() == "Retry"] {
      // Hidden before the answer is handed on, so that a callback which asks again finds its panel
      // still shown afterwards.
      networkErrorPanel->hide();
      answered(again);
    });
  }
}

void LumoUIPanel::HideLoadingPanel() {
  loadingPanel->hide();
  eCurrentPanel = ePanelSort::none;
}

void LumoUIPanel::SetPanelVisibility(ePanelSort panel) {
  if (panel == ePanelSort::loading) {
    loadingPanel->show();
  } else if (panel == ePanelSort::alert) {
    // Loading outranks an alert: the current panel stays `loading` until that is hidden or
    // cleared.
    if (eCurrentPanel == ePanelSort::loading) return;
  } else {
    simpleAlert->DestoryAllAlerts();
    loadingPanel->hide();
    networkErrorPanel->hide();
  }
  eCurrentPanel = panel;
}
COMPONENT(LumoUIPanel)
