// A view whose size two fingers change, pulling apart or together; a button does it, too.
#include "engine/base/numbers.h"
#include "engine/input/fingers.h"
#include "engine/physics/collider.h"
#include "engine/ui/label.h"

class TouchScript : public Component {
 public:
  List<Ref<Worded>> text;  // show the size
  FIELDS(TouchScript, text)
  ACTIONS(TouchScript, ClickBox)

  // One larger; after the largest the smallest.
  void ClickBox() { Resize(object().scale.x >= kLargest ? 1 - object().scale.x : 1); }

 protected:
  void start() override { fingers().multiTouch = true; }

  // Both fingers have to be on something; then a pull of 25 pixels within one frame is a step.
  void update() override {
    const List<Finger>& all = fingers().all();
    if (all.count() < 2 || !hitAt(all[0].world()) || !hitAt(all[1].world())) return;
    const double pull = distance(all[0].pixel, all[1].pixel) - initTouchDist;
    initTouchDist += pull;
    Resize(pull >= kStep && object().scale.x < kLargest ? 1 : pull <= -kStep && object().scale.x > 1 ? -1 : 0);
  }

 private:
  static constexpr float kLargest = 5;
  static constexpr double kStep = 25;
  void Resize(float by) {
    object().scale = object().scale + Vec2(by, by);
    for (const Ref<Worded>& label : text) label->text = numberText(object().scale.x);
  }
  double initTouchDist = 0;  // between the fingers, as last seen
};
COMPONENT(TouchScript)
