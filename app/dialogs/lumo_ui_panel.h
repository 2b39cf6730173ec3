// The dialogs that all scenes share: questions, messages, and the panel that is up while the child waits.
//
//   LumoUIPanel::Instance()->ShowAlertWithSingleButton("", GetTranslation("NetworkError"), "Ok", {});
#pragma once
#include "app/dialogs/simple_alert.h"

class LumoUIPanel : public Component {
 public:
  enum class ePanelSort { none = 0, alert = 1, loading = 2, inputField = 3 };

  // Made when there is none; it ends with its scene.
  static Ref<LumoUIPanel> Instance();

  Ref<SceneObject> loadingPanel, networkErrorPanel;
  Ref<SimpleAlert> simpleAlert;
  FIELDS(LumoUIPanel, loadingPanel, networkErrorPanel, simpleAlert)

  // Texts come translated; there may be no callback. It gets true for OK.
  void ShowAlertWithSingleButton(const std::string& title, const std::string& message, const std::string& buttonText, std::function<void(bool)> callback = {});
  void ShowConfirmDialogueWithTwoButtons(const std::string& title, const std::string& message, const std::string& okText, const std::string& cancelText,
                                         std::function<void(bool)> callback = {});
  // The dialog shown last, to give its friend or its buttons another picture.
  Ref<SceneObject> NewestDialog() const { return simpleAlert->alertPool.back(); }
  // The newest dialog asks whether to leave: who can't read yet sees a door, and a sign to play on.
  void ShowWaysOut();
  // The connection is lost: true for another try, false for leaving it.
  void AskToTryAgain(std::function<void(bool)> answered);
  void ShowLoading() { SetPanelVisibility(ePanelSort::loading); }
  void HideLoadingPanel();                                // however often it was shown; dialogs stay
  void Clear() { SetPanelVisibility(ePanelSort::none); }  // closes all dialogs without an answer
  void SetPanelVisibility(ePanelSort panel);
  ePanelSort CurrentPanel() const { return eCurrentPanel; }

 protected:
  void awake() override;

 private:
  static inline Ref<LumoUIPanel> instance;
  ePanelSort eCurrentPanel = ePanelSort::none;
};
