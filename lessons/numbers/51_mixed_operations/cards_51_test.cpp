// Cards and number buttons, each by itself.
#include "engine/ui/image.h"
#include "engine/ui/label.h"
#include "engine/ui/ui_test.h"

class Cards51Test : public UiTest {
 protected:
  static std::string text(const char* name) { return find(name)->get<Label>()->text; }
};

TEST_F(Cards51Test, ASignCardGoesRoundItsSigns) {
  openCanvas(R"xml(<image name="Card" picture="card" size="200,200">
      <MathCodeCard_51 mathCodeImg="sign:plus, sign:minus, sign:times, sign:divide" codeImg="/Canvas/Sign" guideText="/Canvas/Guide"/></image>
    <image name="Sign" at="400,0" touchable="false"/><label name="Guide" text="?"/>)xml");
  EXPECT_EQ(find("Sign")->position(), Vec2(0, 0));
  for (const char* sign : {"sign:plus", "sign:minus", "sign:times", "sign:divide", "sign:plus"}) {
    tap({0, 0});
    EXPECT_EQ(find("Sign")->get<Image>()->picture, sign);
    EXPECT_FALSE(find("Canvas")->child("Guide")->isShown());
  }
}

TEST_F(Cards51Test, ANumberCardWearsTheColourOfItsNumber) {
  openCanvas(R"xml(<repeat count="300"><image name="Card{i}" picture="card"><label name="Number{i}"/>
      <NumberCard_51 cardImg="." cardColor="card, card:sun, card:sky" numberText="Number{i}"/></image></repeat>)xml");
  for (int i = 1; i <= 300; ++i) {
    int number = std::stoi(text(joined("Number", i).c_str()));
    EXPECT_EQ(find(joined("Card", i))->get<Image>()->picture, number < 10 ? "card" : number < 100 ? "card:sun" : "card:sky") << number;
  }
}

TEST_F(Cards51Test, DigitsAreTappedInFromTheRightOrDraggedToTheirPlace) {
  openCanvas(R"xml(<label name="Tens" at="-100,300" size="100,100"/><label name="Ones" at="100,300" size="100,100"/><label name="Flying" shown="false"/>
    <repeat count="2" step="300,0"><button name="Key{i}" size="150,150" pressed=".ButtonClick">
      <NumberBtn_51 value="{i}" textObj="/Canvas/Flying" answerText1="/Canvas/Tens" answerText2="/Canvas/Ones"/></button></repeat>)xml");
  struct {
    double key;
    const char *tens, *ones;
  } taps[] = {{-150, "", "1"}, {150, "1", "2"}, {150, "", ""}};
  for (auto& t : taps) {
    tap({t.key, 0});
    EXPECT_EQ(text("Tens"), t.tens);
    EXPECT_EQ(text("Ones"), t.ones);
  }
  for (Vec2 to : {Vec2(-100, 300), Vec2(600, 300)}) {
    down({150, 0});
    slide({150, 100});
    slide(to);
    EXPECT_TRUE(find("Canvas")->child("Flying")->isShown());
    up(to);
    EXPECT_FALSE(find("Canvas")->child("Flying")->isShown());
    EXPECT_EQ(text("Tens"), "2");
    EXPECT_EQ(text("Ones"), "");
  }
  tap({-150, 0});
  EXPECT_EQ(text("Tens") + text("Ones"), "21");
}
