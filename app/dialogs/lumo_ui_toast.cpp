// A message that goes by itself.
#include "engine/ui/label.h"

class LumoUIToast : public Component {
 public:
  Ref<Worded> txt;
  Ref<SceneObject> toastPanel;
  FIELDS(LumoUIToast, txt, toastPanel)

  void ShowToast(const std::string& message, double duration = 2) {
    toastPanel->show();
    txt->text = message;
    run(HideAfter(duration));
  }

 protected:
  void start() override { toastPanel->hide(); }

 private:
  // A second message is hidden with the first: nobody has asked for more.
  Routine HideAfter(double duration) {
    co_await seconds(duration);
    toastPanel->hide();
  }
};
COMPONENT(LumoUIToast)
