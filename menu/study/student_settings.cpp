#include "menu/study/student_settings.h"

#include "app/game_manager.h"
#include "net/shared_records.h"

COMPONENT(StudentSettings)

void StudentSettings::LightLevel(const List<Ref<Button>>& buttons, int level) {
  // What is pale is mixed, not seen through: a toy block has a lip behind its face.
  const Colour orange = Colour::hex(0xFF8100), pale = lerp(style::white, orange, 129 / 255.f);
  for (int i = 0; i < buttons.count(); ++i) buttons[static_cast<std::size_t>(i)]->colour = i + 1 == level ? orange : pale;
}

// Without a record nothing can be changed: what is sent would cover the real one.
void StudentSettings::Show(bool isStudent, bool mayChange) {
  studentLevelViewPanel->setShown(isStudent);
  studentAnswerModePanel->setShown(isStudent);
  if (!isStudent) return;
  Ref<GameManager> app = GameManager::Instance();
  bool known = app->HoldsLevel();
  answerModeArrowBtn->setShown(mayChange);
  answerModeArrowBtn->interactable = known;
  for (const Ref<Button>& mode : {answerModeChangeBtn1, answerModeChangeBtn2}) mode->interactable = mayChange && known;
  for (const Ref<Button>& level : studentLevelView) {
    level->interactable = known;
    level->touchable = mayChange;  // to be looked at, they keep their colours
  }
  LightLevel(studentLevelView, known ? app->levelInfoData->UserLevel : 0);
  if (!known || app->levelInfoData->AnsType.value_or(false)) return;
  AnswerModeBtnFuc(0);
  answerModeChangeBtn1->hide();
  answerModeChangeBtn2->show();
  arrowState = false;
}

void StudentSettings::AnswerModeBtnFuc(int modeNum) {
  if (modeNum != selectBtnNum) {
    Maybe<UserGameDataWeb>& record = GameManager::Instance()->levelInfoData;
    bool chosen = modeNum == 1, changes = record->AnsType != chosen, settles = !record->AnsType;
    record->AnsType = chosen;
    selectBtnNum = modeNum;
    answerModeChangeBtn1->moveTo(modeNum == 1 ? btnPos1 : btnPos2);
    answerModeChangeBtn2->moveTo(modeNum == 1 ? btnPos2 : btnPos1);
    auto choose = [=](UserGameDataWeb& now) {
      if (settles && now.AnsType) return;  // a teacher has chosen since this device read the record
      now.AnsType = chosen;
    };
    if (changes) SharedRecords::changeLevel(record->UserModelUid, choose);
  }
  AnswerModeArrowBtnFuc();
}

void StudentSettings::AnswerModeArrowBtnFuc() {
  arrowState = !arrowState;
  (selectBtnNum == 1 ? answerModeChangeBtn2 : answerModeChangeBtn1)->setShown(arrowState);
}

void StudentSettings::MyLevelChangeBtn(int level) {
  LightLevel(studentLevelView, level);
  Maybe<UserGameDataWeb>& record = GameManager::Instance()->levelInfoData;
  auto choose = [level](UserGameDataWeb& now) { now.UserLevel = static_cast<std::int8_t>(level); };
  choose(*record);
  SharedRecords::changeLevel(record->UserModelUid, choose);
}
