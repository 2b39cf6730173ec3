// A chapter's test: ten questions one after another, which a child answers by choice, on keys, by typing or by drawing; or whose answers a
// teacher marks. At the end all is saved.
#pragma once
#include "app/model/scene_entry.h"
#include "engine/sound/audio_source.h"
#include "engine/ui/button.h"
#include "engine/ui/drawing_surface.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "menu/tests/test_answers.h"
#include "net/savings.h"
#include "net/study_data_kit.h"

class TestController : public Component, public TestEntry {
 public:
  Ref<Worded> TitleText, TestPanelText, QuestionNumberIndicatorNumber, EquationPanelText, CorrectAnswerText, MarkStudentAnswerText;
  Ref<Image> TestPanelImage, MarkStudentAnswerImage;
  List<Ref<SceneObject>> QuestionNumberIndicatorStars;
  Ref<AudioSource> PollyAudioSource;
  Ref<SceneObject> ExerciseBookPanel, exerciseBookButton;                   // the scratch sheet
  Ref<SceneObject> StudentAnswerPanel, AnswerDrawing;                       // typed or drawn
  Ref<SceneObject> StudentEquationAnswerPanel, StudentMultipleAnswerPanel;  // on keys or chosen
  Ref<SceneObject> MarkPanels, SubmitAnimationObject;
  Ref<DrawingSurface> StudentAnswerDrawable;
  Ref<InputField> AnswerInputField;
  List<Ref<Button>> MultipleChoiceAnswerButtons, answerModeButtons;
  FIELDS(TestController, TitleText, TestPanelText, QuestionNumberIndicatorNumber, EquationPanelText, CorrectAnswerText, MarkStudentAnswerText, TestPanelImage,
         MarkStudentAnswerImage, QuestionNumberIndicatorStars, PollyAudioSource, ExerciseBookPanel, exerciseBookButton, StudentAnswerPanel, AnswerDrawing,
         StudentEquationAnswerPanel, StudentMultipleAnswerPanel, MarkPanels, SubmitAnimationObject, StudentAnswerDrawable, AnswerInputField,
         MultipleChoiceAnswerButtons, answerModeButtons)
  ACTIONS(TestController, OnSubmitAnswerButton, SetAnswerMode, OnEquationPanelButton, OnEquationPanelSubmitAnswerButton, OnMultiplePanelSubmitAnswerButton,
          BackBtnClicked, TestPanelButton, ExerciseBookButton, GradingScoreButton)

  void OnSubmitAnswerButton();
  void SetAnswerMode(int mode);  // an AnswerModeEnum
  void OnEquationPanelButton(const std::string& key);
  void OnEquationPanelSubmitAnswerButton();
  void OnMultiplePanelSubmitAnswerButton(int choice);
  void BackBtnClicked();
  void TestPanelButton() { ExerciseBookPanel->hide(); }
  void ExerciseBookButton() { ExerciseBookPanel->show(); }
  void GradingScoreButton(int mark);

  const TestModel& NowTestData() const { return TestDataList[questionNumber - 1]; }
  List<TestModel> TestDataList;
  int questionNumber = 0;  // from 1

 protected:
  void start() override;

 private:
  bool marks() const { return TestStudyMode == TestModeEnum::Mark; }
  bool chooses() const { return UserAnswerMode == UserAnswerModeEnum::Multiple; }
  Routine TestStartProcess();
  Routine showQuestion(int number);
  Routine showPicture();
  void showAnswerWays();
  void showStudentsAnswer();
  Routine SubmitAnimationAndNextQuestion(std::string answer);
  void judged(bool right);
  int clearTime() const;
  void next() { run(showQuestion(questionNumber + 1)); }
  void ShowEndofQuestionAlert();
  void UpdateStudyDataServer();
  void leave();

  StudyDataKit studyDataKit;
  AnswerModeEnum AnswerMode = AnswerModeEnum::Drawing;
  List<std::string> AnswerCandidates;
  std::map<int, TestAnswers::Mark> teachersMarks_;
  double StageStartTime = 0;
  bool isSubmitting = true;  // from a press until the next question stands
  Savings savings_;
};
