// A student's learning level and way of answering, on the study page's first panel. With a teacher they can only be looked at.
#pragma once
#include "engine/ui/button.h"

class StudentSettings : public Component {
 public:
  Ref<SceneObject> studentLevelViewPanel, studentAnswerModePanel;
  List<Ref<Button>> studentLevelView;                      // levels 1 to 5
  Ref<Button> answerModeChangeBtn1, answerModeChangeBtn2;  // answers are chosen, or written
  Ref<Button> answerModeArrowBtn;                          // opens the other one
  Ref<SceneObject> btnPos1, btnPos2;                       // where the present mode stands, and the other
  FIELDS(StudentSettings, studentLevelViewPanel, studentAnswerModePanel, studentLevelView, answerModeChangeBtn1, answerModeChangeBtn2, answerModeArrowBtn,
         btnPos1, btnPos2)
  ACTIONS(StudentSettings, AnswerModeBtnFuc, AnswerModeArrowBtnFuc, MyLevelChangeBtn)

  int selectBtnNum = 1;  // 1: answers are chosen; 0: written
  bool arrowState = false;

  void Show(bool isStudent, bool mayChange);
  void AnswerModeBtnFuc(int modeNum);
  void AnswerModeArrowBtnFuc();
  void MyLevelChangeBtn(int level);

  // Of five buttons that of a level is bright; none for 0.
  static void LightLevel(const List<Ref<Button>>& buttons, int level);
};
