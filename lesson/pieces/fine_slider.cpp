#include "lesson/pieces/fine_slider.h"

#include "lesson/tutorial/tutorial_actions.h"

COMPONENT(FineSlider)

double FineSlider::stepWidth() const { return (object().toWorld({track(), 0}) - object().toWorld({0, 0})).length() / std::max(max - min, 1e-3f); }

void FineSlider::onPress(PointerEvent& e) {
  Slider::onPress(e);
  pull_.begin(e.world, e.world);
}

void FineSlider::onDrag(PointerEvent& e) {
  if (!interactable) return;
  PointerEvent followed = e;
  followed.world = pull_.follow(e.world);
  Slider::onDrag(followed);
  bubble_.tell(joined(std::round(value() * 10 / parts) / 10), e.world);
}

// A tutorial's step: the hand pulls the handle and looks at the value, until it is the one to show.
class TutorialActionSlide : public TutorialAction {
 public:
  Ref<FineSlider> slider;
  float to = 0;
  FIELDS(TutorialActionSlide, slider, to)

  Routine ExcuteAction() override {
    co_await TutorialAction::ExcuteAction();
    InputReciever = slider->objectPointer();
    hand()->moveTo(slider->handlePlace());
    touchAtStart();
    co_await pull([this] { return std::abs(slider->value() - to) <= 1e-3; }, [this] { return Vec2((to - slider->value()) * slider->stepWidth(), 0); });
  }
};
COMPONENT(TutorialActionSlide)
