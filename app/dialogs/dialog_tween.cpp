// Dialogs pop in, also while the game stands still behind them.
#include "engine/scene/component.h"

class DialogTween : public Component {
 protected:
  void start() override { punchScale(this, 1.2).in(1).ease(Ease::CubicOut).realTime(); }
};
COMPONENT(DialogTween)
