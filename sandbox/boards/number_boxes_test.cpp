// What the keys write into a box, and when it is handed in.
#include "sandbox/boards/number_boxes.h"

#include "engine/ui/style.h"
#include "engine/ui/ui_test.h"

class NumberBoxesTest : public UiTest {
 protected:
  // Opens a new canvas on each call, with the settings put in as attributes and handing in wired
  // to the log. Afterwards the first of the two boxes is chosen and empty.
  Ref<NumberBoxes> boxes(const std::string& settings) {
    openCanvas("<object name=\"Log\"><TestLog/></object><object name=\"Answer\"><NumberBoxes boxes=\"Boxes/*\" entered=\"/Canvas/Log.note(in)\" " + settings +
               R"xml(/><object name="Boxes">
        <image name="1" picture="slot:full" at="-200,0" size="200,130"><label size="180,115"/></image>
        <image name="2" picture="slot:full" at="200,0" size="200,130"><label size="180,115"/></image>
      </object></object>)xml");
    Ref<NumberBoxes> all = findFirst<NumberBoxes>();
    all->open();
    return all;
  }
};

TEST_F(NumberBoxesTest, KeysWriteNumbers) {
  // In `keys` each character is one key, with C for Clear; `shown` is the first box's label. Two
  // digits are the default, so the third key of "425" is one too many: by default it starts anew
  // with 5, Ignore keeps 42, Shift leaves 25.
  struct Case {
    const char *settings, *keys, *shown;
  } cases[] = {
      {"", "", "?"},
      {"", "07", "7"},
      {"", "42", "42"},
      {"", "425", "5"},
      {"", "4C", "?"},
      {"full=\"Ignore\"", "425", "42"},
      {"full=\"Shift\"", "425", "25"},
      {"most=\"12\"", "13", "3"},
      {"most=\"5\"", "7", "?"},
      {"most=\"5\"", "47", "?"},
      {"most=\"59\" empty=\"00\"", "7", "07"},
      {"", "-5", "-5"},
      {"", "5-", "-5"},
      {"", "-5-", "5"},
      {"", "-05", "-5"},
      {"", ".5", "0.5"},
      {"digits=\"3\"", "1.2.5", "1.25"},
      {"", "-.5", "-0.5"},
      {"full=\"Shift\"", "-425", "-25"},
  };
  for (auto& c : cases) {
    Ref<NumberBoxes> answer = boxes(c.settings);
    for (const char* k = c.keys; *k; ++k) answer->key(*k == 'C' ? "Clear" : std::string(1, *k));
    EXPECT_EQ(answer->boxes[0]->object().getInChildren<Label>()->text, c.shown) << c.settings << " " << c.keys;
  }
}

TEST_F(NumberBoxesTest, OnlyWholeAnswersAreHandedIn) {
  // Nothing typed and a lone minus both leave the first box chosen. After "3" the second box is
  // the one missing, so Enter moves on to it and still hands nothing in.
  for (const char* keys : {"", "-", "3"}) {
    Ref<NumberBoxes> answer = boxes("");
    for (const char* k = keys; *k; ++k) answer->key(std::string(1, *k));
    answer->key("Enter");
    EXPECT_EQ(TestLog::take(), "") << keys;
    EXPECT_EQ(answer->chosen(), *keys == '3' ? 1 : 0) << keys;
  }
  Ref<NumberBoxes> answer = boxes("");
  answer->key("3");
  // The tap lands on the second box, which stands at x = 200, so the next keys go there.
  tap({200, 0});
  // "4." counts as a number, so a point without decimals doesn't hold the answer back.
  for (const char* key : {"4", ".", "Enter"}) answer->key(key);
  EXPECT_EQ(TestLog::take(), "in ");
  EXPECT_EQ(answer->value(0), 3);
  EXPECT_EQ(answer->number(1), 4);
}
