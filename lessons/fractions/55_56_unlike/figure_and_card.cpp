// Two fraction pieces that stand for themselves: a figure that a tap cuts anew, and a card that turns between 3 2/5 and 17/5.
#include "engine/base/random.h"
#include "lesson/pieces/drag_piece.h"
#include "lesson/pieces/lively.h"
#include "lessons/fractions/pieces/cell_figure.h"
#include "lessons/fractions/pieces/fraction_text.h"

class FractionFigure : public Component, public TakesPresses {
 public:
  Ref<CellFigure> figure;
  Ref<FractionText> text;
  FIELDS(FractionFigure, figure, text)

  void onClick(PointerEvent&) override {
    now_ = start_.denominator * (now_.denominator / start_.denominator + 1) > 24 ? start_ : next();
    write();
    lively::note(now_.denominator / 2);
  }

 protected:
  void start() override {
    start_.denominator = chance().pick(denominators_);
    start_.numerator = chance().between(1, start_.denominator - 1);
    now_ = start_;
    write();
  }

 private:
  Fraction next() const {
    for (int d : {2, 3, 4, 6, 8, 12, 24})
      if (d > now_.denominator && d % start_.denominator == 0) return {start_.numerator * d / start_.denominator, d};
    return start_;
  }
  void write() {
    figure->set(now_);
    text->write(now_);
  }
  List<int> denominators_{2, 3, 4};
  Fraction start_, now_;
};
COMPONENT(FractionFigure)

// Something that is dropped on it changes how it is written.
class FractionCard : public Component, public TakesDrops {
 public:
  Ref<FractionText> text;
  FIELDS(FractionCard, text)

  void onDrop(PointerEvent&) override {
    isMixed_ = !isMixed_;
    write();
    lively::hop(&object());
  }

 protected:
  void start() override {
    all_.denominator = chance().between(2, 9);
    all_.numerator = chance().between(1, 4) * all_.denominator + chance().between(1, all_.denominator - 1);
    write();
  }

 private:
  void write() {
    text->write(isMixed_ ? Fraction{all_.numerator % all_.denominator, all_.denominator} : all_, isMixed_ ? all_.numerator / all_.denominator : 0);
  }
  Fraction all_;
  bool isMixed_ = true;
};
COMPONENT(FractionCard)
