// The board for questions that are only words: the teacher writes a question and an answer, the child writes another answer.
#include "sandbox/boards/sheet_board.h"

using Mode = ManipulationEntry::ManipulationModeEnum;

class VMTextRightBoard : public Component {
 public:
  using Saved = VMSB::ObjTextOnly;
  Ref<SceneObject> MainRightBoard, GradingRightBoard;  // for writing, and for a teacher who compares
  Ref<InputField> QuestionInputField, AnswerInputField;
  Ref<SceneObject> AnswerTeacherText, AnswerStudentText;  // tell whose answer it is
  Ref<Label> GradingQuestionText, GradingAnswerText, GradingAnswerExampleText;
  FIELDS(VMTextRightBoard, MainRightBoard, GradingRightBoard, QuestionInputField, AnswerInputField, AnswerTeacherText, AnswerStudentText, GradingQuestionText,
         GradingAnswerText, GradingAnswerExampleText)

  void exchange(Saved& saved, Exchange with, int /*kind*/) {
    if (mode() == Mode::Grading) {
      with(saved.QuestionText, GradingQuestionText);
      with(saved.StudentAnswer, GradingAnswerText);
      with(saved.AnswerExample, GradingAnswerExampleText);
      return;
    }
    with(saved.QuestionText, QuestionInputField);
    if (mode() == Mode::MakeQuestion) return with(saved.AnswerExample, AnswerInputField);
    with(saved.StudentAnswer, AnswerInputField);
    with(saved.AnswerExample, CurrentAnswerExample);  // a child's answer takes it along, for the teacher
  }

  void refresh(int /*kind*/) {
    bool making = mode() == Mode::MakeQuestion;
    MainRightBoard->setShown(mode() != Mode::Grading);
    GradingRightBoard->setShown(mode() == Mode::Grading);
    QuestionInputField->readOnly = mode() == Mode::SolveQuestion;
    AnswerTeacherText->setShown(making);
    AnswerStudentText->setShown(!making);
  }

 protected:
  void awake() override { refresh(0); }

 private:
  static Mode mode() { return ManipulationEntry::ManipulationMode; }
  std::string CurrentAnswerExample;
};
COMPONENT(VMTextRightBoard)

class VMTextController : public SheetBoard<VMTextRightBoard> {
 public:
  // In free play what was written stays.
  void ResetBtnClicked(bool answerOnly) override {
    if (ManipulationEntry::ManipulationMode != Mode::Free) SheetBoard::ResetBtnClicked(answerOnly);
  }
};
COMPONENT(VMTextController)
