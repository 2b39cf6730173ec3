// The boards of bars, cells, sliders and dots: what they draw, and what they show of it.
#include "engine/base/numbers.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"
#include "engine/ui/image.h"
#include "engine/ui/slider.h"
#include "kinder/suite/machines/number_boards/decimals.h"
#include "lesson/test_lesson.h"

namespace {
std::string text(const std::string& path) { return at(path)->get<Label>()->text; }
std::string picture(const std::string& path) { return at(path)->get<Image>()->picture; }
}  // namespace

TEST(NumberBoards, TheQuestionsKeepToTheirRanges) {
  using namespace number_boards;
  Random random(1);
  Fractions last;
  for (int i = 0; i < 2000; ++i) {
    auto [one, two] = Decimals::draw(random);
    EXPECT_TRUE(one >= 0.09 && one <= 0.9 && two >= 0 && two <= 0.81 && one + two < 1) << one << ", " << two;
    Fractions now = Fractions::draw(random, last);
    EXPECT_TRUE(now.down >= 2 && now.down <= 9 && now.up1 >= 1 && now.up1 < now.down && now.up2 >= 1 && now.up2 < now.down);
    EXPECT_TRUE(now.up2 < now.up1 || now.up1 == 1 || now.up1 == last.up2);
    last = now;
  }
}

TEST(NumberBoards, TheSliderMakesADecimal) {
  TestLesson lesson("DecimalBars");
  at("Bars/Mover")->get<Slider>()->set(0.374);
  EXPECT_EQ(text("Bars/Mine/Text"), "0.37");
  EXPECT_NEAR(at("Bars/One/Bar")->get<Image>()->amount, *readNumber(text("Bars/One/Text")), 0.006);
  lesson.play.tap("Keys/Next");
  EXPECT_EQ(text("Bars/Mine/Text"), "0.00");
}

TEST(NumberBoards, AFractionHasNoMorePartsThanCells) {
  TestLesson lesson("FractionCells");
  auto choose = [](const char* key, int number) { at(joined("Rows/Chosen/", key))->get<Dropdown>()->choose(number); };
  choose("Down", 6), choose("Up", 4);
  EXPECT_EQ(picture("Rows/Mine"), "fraction-bar:4:6:measuring");
  choose("Up", 7);
  EXPECT_EQ(picture("Rows/Mine"), "fraction-bar:4:6:measuring");
  choose("Down", 3);
  EXPECT_EQ(picture("Rows/Mine"), "fraction-bar:0:3:measuring");
  choose("Down", 6);
  EXPECT_EQ(picture("Rows/Mine"), "fraction-bar:4:6:measuring");
}

TEST(NumberBoards, ADigitGoesToTheNearestRow) {
  TestLesson lesson("EightSliders");
  Play& play = lesson.play;
  Ref<Slider> slider = find("Sliders")->child("1/Slider")->get<Slider>();
  slider->set(7);
  play.frames(2);
  EXPECT_EQ(text("Sliders/1/Value"), "7");
  Ref<SceneObject> digit = find("Digit");
  for (const auto& [y, row] : {std::pair(4.5, 1), {-4.9, 4}, {0.3, 2}}) {  // also from beyond the last ones
    play.dragFrom(digit->position(), Vec2(-6, y));
    play.seconds(0.7);
    EXPECT_LT(distance(digit->position(), find("Rows")->child(std::to_string(row))->position()), 0.01) << y;
  }
  EXPECT_EQ(slider->value(), 0);
}

TEST(NumberBoards, FourDotsComeAtEachOfFivePresses) {
  TestLesson lesson("GreenDots");
  auto dots = [](const char* name) {
    return std::ranges::count_if(find("Field")->children(), [&](const auto& dot) { return dot->name == name && dot->isShown(); });
  };
  EXPECT_EQ(dots("dot(Clone)"), 64);
  for (int press = 1; press <= 7; ++press) {
    lesson.play.tap("Keys/Next");
    lesson.play.seconds(1.5);
    EXPECT_EQ(dots("dotGrn(Clone)"), 4 * std::min(press, 5));
    EXPECT_EQ(at("Keys/Next")->get<Button>()->interactable, press < 5) << "it invites no press that brings nothing";
  }
  List<Vec2> places;
  for (const auto& dot : find("Field")->children()) {
    if (dot->name != "dotGrn(Clone)") continue;
    EXPECT_FALSE(places.has(dot->at)) << "it covers another one";
    places.push_back(dot->at);
  }
}
