// Rods in a row: how many are they together? A question mark turns into the number.
#include "app/utilities/string_util.h"
#include "engine/ui/button.h"
#include "kinder/pieces/level_board.h"
#include "lesson/pieces/lively.h"

// Shows either the first of its keys or all the others.
class RodbtnChanger : public Component {
 public:
  List<Ref<SceneObject>> btn;
  FIELDS(RodbtnChanger, btn)
  ACTIONS(RodbtnChanger, ChangeBtn)

  void ChangeBtn(int no) {
    if (no != 0 && no != 1) return;
    for (const auto& key : btn) {
      key->setShown((key == btn[0]) == (no == 1));
      if (no == 0) lively::grow(key);
    }
  }
};
COMPONENT(RodbtnChanger)

// A level names the rods from the left: 9 is the full one, of ten.
class NoRodQusG1a3 : public LevelBoard {
 public:
  Ref<RodbtnChanger> keys;
  Ref<Image> number;
  FIELDS(NoRodQusG1a3, keys, number)

  void next() override {
    LevelBoard::next();
    int all = 0;
    for (int rod : StringUtil::SplitStringToIntArray(levels[level - 1], '.')) all += rod == 9 ? 10 : rod;
    number->picture = joined("number-card:", all);
    keys->ChangeBtn(1);
  }
};
COMPONENT(NoRodQusG1a3)
