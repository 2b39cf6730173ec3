// Boards that show numbers as bars, cells and sliders. Nothing is judged.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/slider.h"
#include "kinder/pieces/free_board.h"
#include "kinder/suite/machines/number_boards/decimals.h"
#include "lesson/pieces/count_up.h"

// Two decimals are bars, and the child makes a bar as long as both.
class DecimalMaker : public FreeBoard {
 public:
  Ref<Worded> textQusOne, textQusTwo, textAns;
  Ref<Image> sliderQusOne, sliderQusTwo, sliderAns;
  Ref<Slider> sliderAnsMover;
  FIELDS(DecimalMaker, textQusOne, textQusTwo, textAns, sliderQusOne, sliderQusTwo, sliderAns, sliderAnsMover)
  ACTIONS(DecimalMaker, QuestionGenerator, Moved)

  void QuestionGenerator() { ResetGame(); }
  void Moved() { show(sliderAns, textAns, sliderAnsMover->value()); }

 protected:
  void buildStage() override {
    auto [one, two] = number_boards::Decimals::draw(chance());
    show(sliderQusOne, textQusOne, one);
    show(sliderQusTwo, textQusTwo, two);
    sliderAnsMover->set(0);
    Moved();
  }

 private:
  static void show(const Ref<Image>& bar, const Ref<Worded>& text, double value) {
    bar->amount = static_cast<float>(value);
    text->text = numberText(value, "0.00");
  }
};
COMPONENT(DecimalMaker)

// Two fractions are coloured cells, and the child chooses one more.
class FractionMaker : public FreeBoard {
 public:
  Ref<Worded> qusOneUp, qusOneDo, qusTwoUp, qusTwoDo;
  Ref<Dropdown> ansUp, ansDown;
  Ref<Image> panelQusOne, panelQusTwo, panelAns;
  FIELDS(FractionMaker, qusOneUp, qusOneDo, qusTwoUp, qusTwoDo, ansUp, ansDown, panelQusOne, panelQusTwo, panelAns)
  ACTIONS(FractionMaker, QuestionGenerator, Chosen)

  void QuestionGenerator() { ResetGame(); }
  // There are as many cells as the denominator says. More than these can't be coloured: then they stay as they last were.
  void Chosen() {
    const int up = ansUp->chosen(), down = ansDown->chosen();
    if (down == 0) return;
    int& coloured = coloured_[static_cast<std::size_t>(down)];
    if (down >= up) coloured = up;
    panelAns->picture = panel(coloured, down);
  }

 protected:
  void buildStage() override {
    asked_ = number_boards::Fractions::draw(chance(), asked_);
    panelQusOne->picture = panel(asked_.up1, asked_.down);
    panelQusTwo->picture = panel(asked_.up2, asked_.down);
    qusOneUp->text = std::to_string(asked_.up1);
    qusTwoUp->text = std::to_string(asked_.up2);
    qusOneDo->text = qusTwoDo->text = std::to_string(asked_.down);
    Chosen();
  }

 private:
  static std::string panel(int up, int down) { return joined("fraction-bar:", up, ":", down, ":measuring"); }
  number_boards::Fractions asked_;
  std::array<int, 11> coloured_{};  // of so many cells
};
COMPONENT(FractionMaker)

// Eight sliders with their values.
class SliderValues : public Component {
 public:
  List<Ref<Worded>> allTextValue;
  List<Ref<Slider>> allSlider;
  FIELDS(SliderValues, allTextValue, allSlider)

 protected:
  void update() override {
    for (int i = 0; i < allSlider.count(); ++i) allTextValue[i]->text = numberText(allSlider[i]->value());
  }
};
COMPONENT(SliderValues)

// A digit that goes to the nearest row when it is let go, and the slider back to 0.
class DragSlider : public Component {
 public:
  Ref<SceneObject> digit2;
  List<Ref<SceneObject>> digitPos;
  Ref<Slider> slider;
  FIELDS(DragSlider, digit2, digitPos, slider)
  ACTIONS(DragSlider, DropEnd)

  void DropEnd() {
    auto row = std::ranges::min_element(digitPos, {}, [this](const auto& place) { return std::abs(place->position().y - digit2->position().y); });
    move(digit2).to(*row).in(0.5);
    slider->set(0);
  }
};
COMPONENT(DragSlider)

// A field of dots, on which four green ones come at each of the first five presses.
class DotInit : public FreeBoard {
 public:
  Ref<SceneObject> dot, dotGrn;  // what the dots are made of
  int columns = 4, rows = 4;     // to the right of the middle and above it; there are four more on the other sides
  Ref<Button> more;              // the key; it sleeps when no more come
  FIELDS(DotInit, dot, dotGrn, columns, rows, more)
  ACTIONS(DotInit, CreateDots)

  static constexpr int kBefore = 4, kSide = 8, kLevels = 5, kEach = 4;
  int lvl = 1;

  void CreateDots() {
    if (lvl > kLevels) return;
    more->interactable = ++lvl <= kLevels;
    const int before = (lvl - 2) * kEach;
    List<Ref<SceneObject>> made;
    for (int i = before; i < before + kEach; ++i) made.push_back(put(dotGrn, greens_[i] % kSide - kBefore, greens_[i] / kSide - kBefore));
    run(get<CountUp>()->count(made, before));
  }

 protected:
  void prepare() override {
    greens_ = chance().distinct(kLevels * kEach, 0, kSide * kSide - 1);
    for (int row = -kBefore; row < rows; ++row)
      for (int column = -kBefore; column < columns; ++column) put(dot, column, row)->show();
  }
  void buildStage() override {}

 private:
  static Ref<SceneObject> put(const Ref<SceneObject>& what, int x, int y) {
    Ref<SceneObject> made = copy(what);
    made->at = Vec2(x, y);
    return made;
  }
  List<int> greens_;  // the places of the green ones, no two the same: they are counted
};
COMPONENT(DotInit)
