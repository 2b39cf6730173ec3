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
    write(CellFigure::cutAnew(now_));
    lively::note(now_.denominator / 2);
  }

 protected:
  void start() override {
    static const List<Colour> kColours{Colour::bytes(255, 0, 0), Colour::bytes(0, 150, 255), Colour::bytes(0, 255, 0), Colour::bytes(180, 0, 255)};
    figure->colours = {chance().pick(kColours)};
    int d = chance().pick(CellFigure::kCuts);
    write({chance().between(1, d - 1), d});
  }

 private:
  void write(Fraction f) {
    now_ = f;
    figure->set(f);
    text->write(f);
  }
  Fraction now_;
};
COMPONENT(FractionFigure)

// Something that is dropped on it changes how it is written.
class FractionCard : public Component, public TakesDrops {
 public:
  Ref<FractionText> text;
  FIELDS(FractionCard, text)
  ACTIONS(FractionCard, lieOnTop)

  // Where it was let go, also on another card.
  void lieOnTop() {
    for (const auto& card : findAll<FractionCard>()) object().depth = std::min(object().depth, card->object().depth - 1);
  }
  void onDrop(PointerEvent&) override {
    isMixed_ = !isMixed_;
    write();
    lively::hop(&object());
  }

 protected:
  void start() override {
    all_.denominator = chance().between(2, 12);
    all_.numerator = chance().between(0, 9) * all_.denominator + chance().between(1, all_.denominator - 1);
    write();
  }

 private:
  void write() {
    auto [whole, rest] = std::div(all_.numerator, all_.denominator);
    text->write(isMixed_ ? Fraction{rest, all_.denominator} : all_, isMixed_ ? whole : 0);
    if (isMixed_) text->whole->text = std::to_string(whole);  // a 0, too: it says which form this is
  }
  Fraction all_;
  bool isMixed_ = true;
};
COMPONENT(FractionCard)
