#include "lesson/keys/keypads.h"

#include <gtest/gtest.h>

#include "engine/play/play.h"
#include "engine/ui/pointer.h"
#include "lesson/question_base.h"
#include "lesson/verdict/result_form.h"

TEST(SimpleKeypad, KeepsEntriesWithinTheirLimits) {
  struct Case {
    std::vector<std::string> keys;
    const char* entry;
    int told;
  } cases[] = {{{"7", "5"}, "59", 59}, {{"7", "5", "3"}, "3", 3}, {{"4", "clear"}, "", 101}, {{"4", "enter"}, "4", 100}, {{"4", "12"}, "4", 4}};
  for (auto& c : cases) {
    int told = 0;
    SimpleKeypadController pad(2, [&](int value) { told = value; });
    pad.SetValueLimit(59);
    for (auto& key : c.keys) pad.KeyPressed(key);
    EXPECT_EQ(pad.GetCurrentKeyValueString(), c.entry);
    EXPECT_EQ(told, c.told);
  }
}

TEST(AnswerKeypad, TypesClearsAndStartsAnew) {
  AnswerKeypad pad;
  auto type = [&](int limit, const char* keys) {
    pad.SetStringLengthLimit(limit);
    pad.SetAnswerPadText("");
    for (const char* k = keys; *k; ++k) pad.SetAnswerPadText(std::string(1, *k));
    return pad.GetAnswer();
  };
  EXPECT_EQ(type(5, "050"), 50);
  EXPECT_EQ(type(3, "100"), 100);
  EXPECT_EQ(type(3, "1000"), 0);
  EXPECT_EQ(type(4, "1250"), 1250);  // a full answer of a capacity lesson
  EXPECT_EQ(type(1, "11"), 11);
}

TEST(AnswerKeypad, HearsFingersAndTheHandOfATutorial) {
  Play play;
  play.open("Numbers-1~10-11");
  Ref<SceneObject> keypad = makeFrom("lesson/keys/keypad");
  int answer = -1;
  std::string keys;
  keypad->get<AnswerKeypad>()->SetAnswerListener([&](int number) { answer = number; });
  keypad->get<AnswerKeypad>()->SetKeyListener([&](const std::string& key) { keys += key; });
  play.frames(1);
  for (const char* key : {"1", "2", "0", "Enter"}) play.tap(joined("Keypad/Panel/Keys/", key));
  EXPECT_EQ(answer, 120);
  find("EventSystem")->get<EventSystem>()->setEnabled(false);  // as a tutorial does
  auto isEnterNext = [&] { return keypad->child("Panel/Keys/Enter")->get<Button>()->colour == style::sun; };
  for (const char* key : {"Clear", "7", "Enter"}) {
    keypad->child(joined("Panel/Keys/", key))->get<Button>()->press();
    EXPECT_EQ(isEnterNext(), key != std::string("Clear"));  // there is a number to hand in
  }
  EXPECT_EQ(answer, 7);
  EXPECT_EQ(keys, "120EnterClear7Enter");  // each key once
}

TEST(QuestionBase, NeverRepeatsAndNeverHangs) {
  struct Source : Qparent {
    void SetQuestion(int) override {}
    using Qparent::GetRandom;
  } source;
  for (int i = 0; i < 6; ++i) EXPECT_EQ(source.GetRandom(0, 2), i % 2 ? 0 : 1);
  for (int i = 0, last = 0; i < 100; ++i) {
    int n = source.GetRandom(7, 13, 10);
    EXPECT_NE(n, 10);
    EXPECT_NE(n, last);
    last = n;
  }
  EXPECT_EQ(source.GetRandom(4, 5), 4);
  EXPECT_EQ(source.GetRandom(4, 5), 4);
  EXPECT_EQ(source.GetRandom(4, 5, 4), 4);
  EXPECT_EQ(source.GetRandom(9, 2), 9);
}

TEST(ResultForm, GradesTheShareOfRightAnswers) {
  struct Case {
    int right, total, rate;
    const char* grade;
  } cases[] = {{10, 10, 100, "A"}, {9, 10, 90, "A"}, {8, 10, 80, "B"}, {5, 10, 50, "F"}, {1, 8, 12, "F"}, {7, 8, 88, "B"}, {0, 0, 0, "F"}};
  for (auto& c : cases) {
    EXPECT_EQ(ResultForm::rate(c.right, c.total), c.rate);
    EXPECT_STREQ(ResultForm::grade(c.rate), c.grade);
  }
}
