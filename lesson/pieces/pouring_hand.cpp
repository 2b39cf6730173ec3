// A tutorial's step: the hand takes the dropper over a beaker and lets go, and takes it up again once enough is in it.
#include "lesson/pieces/beaker.h"
#include "lesson/tutorial/tutorial_actions.h"

class TutorialActionPour : public TutorialAction {
 public:
  Ref<Dropper> dropper;
  Ref<Beaker> beaker;
  int mL = 100;
  bool soaks = false;  // out of the beaker, until no more than that is left
  FIELDS(TutorialActionPour, dropper, beaker, mL, soaks)

  Routine ExcuteAction() override {
    co_await TutorialAction::ExcuteAction();
    InputReciever = dropper->objectPointer();
    constexpr double kTop = 3.7;  // of the board: the whole dropper stays in sight
    const Rect glass = beaker->object().worldRect();
    const double half = dropper->get<Image>()->drawnSize().y / 2, x = glass.middle().x, high = kTop - half;
    const Vec2 home = dropper->position();
    co_await carry({Vec2(home.x, high), Vec2(x, high), Vec2(x, soaks ? glass.min.y + 0.5 + half : std::min(high, glass.max.y - 0.3 + half))});
    co_await until([this] { return soaks ? beaker->mLiter <= mL : beaker->mLiter >= mL; });
    co_await carry({Vec2(x, high), Vec2(home.x, high), home});  // clear of every glass
    co_await OnActionCompleteDelayed();
  }

 private:
  Routine carry(List<Vec2> way) {
    const Vec2 from = dropper->position();
    hand()->moveTo(from);
    send(PointerAct::Press, from, from);
    send(PointerAct::BeginDrag, from, from);
    for (Vec2 to : way) {
      const Vec2 start = hand()->position();
      for (double share = 0; share < 1; co_await nextFrame()) {
        share = std::min(share + 0.05, 1.0);
        hand()->moveTo(lerp(start, to, share));
        send(PointerAct::Drag, hand()->position(), from);
      }
    }
    send(PointerAct::EndDrag, hand()->position(), from);
    send(PointerAct::Release, hand()->position(), from);
  }
};
COMPONENT(TutorialActionPour)
