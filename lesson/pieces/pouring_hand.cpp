// A tutorial's step: the hand takes the dropper over a beaker and holds it there until enough is in it.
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
    hand()->moveTo(dropper->position());
    const Vec2 from = hand()->position();
    send(PointerAct::Press, from, from);
    send(PointerAct::BeginDrag, from, from);
    // High over the glasses, so that nothing drips on the way.
    Rect glass = beaker->object().worldRect();
    double half = dropper->get<Image>()->drawnSize().y / 2, x = glass.middle().x;
    for (Vec2 to :
         {Vec2(from.x, glass.max.y + half + 0.7), Vec2(x, glass.max.y + half + 0.7), Vec2(x, (soaks ? glass.min.y + 0.5 : glass.max.y - 0.3) + half)}) {
      Vec2 start = hand()->position();
      for (double share = 0; share < 1; co_await nextFrame()) {
        share = std::min(share + 0.05, 1.0);
        hand()->moveTo(lerp(start, to, share));
        send(PointerAct::Drag, hand()->position(), from);
      }
    }
    co_await until([this] { return soaks ? beaker->mLiter <= mL : beaker->mLiter >= mL; });
    Vec2 end = hand()->position();
    send(PointerAct::EndDrag, end, from);
    send(PointerAct::Release, end, from);
    co_await OnActionCompleteDelayed();
  }
};
COMPONENT(TutorialActionPour)
