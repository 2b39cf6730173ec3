// A chapter's test: questions one after another, which a child answers by choice, on keys, by typing or by drawing; or whose answers a teacher
// marks. At the end all is saved.
#pragma once
#include "app/model/scene_entry.h"
#include "engine/sound/audio_source.h"
#include "engine/ui/button.h"
#include "engine/ui/drawing_surface.h"
#include "engine/ui/image.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "menu/tests/test_answers.h"
#include "net/reply.h"
#include "net/savings.h"
#include "net/study_data_kit.h"

class TestController : public Component, public TestEntry {
 public:
  Ref<Worded> TitleText, TestPanelText, QuestionNumberIndicatorNumber;
  Ref<SceneObject> TestPanel, ExerciseBookPanel;  // the question, and a sheet to reckon on
  Ref<Image> TestPanelImage;
  Ref<ScrollView> TestPanelScrollRect;
  List<Ref<SceneObject>> QuestionNumberIndicatorStars;
  Ref<AudioSource> PollyAudioSource;

  // Typed or drawn, for a teacher
  Ref<SceneObject> StudentAnswerPanel, AnswerDrawing, WriteAnswerPanelClearButton;
  Ref<DrawingSurface> StudentAnswerDrawable;
  Ref<InputField> AnswerInputField;
  List<Ref<Button>> answerModeButtons;  // draw, type
  // On keys or chosen, marked by the app
  Ref<SceneObject> StudentEquationOrMultipleAnswerPanel, StudentEquationAnswerPanel, StudentMultipleAnswerPanel;
  Ref<Worded> EquationPanelText, MultipleChoiceText;
  List<Ref<Button>> MultipleChoiceAnswerButtons;
  Ref<SceneObject> SubmitAnimationObject;

  // A teacher's view
  Ref<SceneObject> MarkPanels;
  Ref<Worded> CorrectAnswerText, MarkStudentAnswerText;
  Ref<Image> MarkStudentAnswerImage;
  FIELDS(TestController, TitleText, TestPanelText, QuestionNumberIndicatorNumber, TestPanel, ExerciseBookPanel, TestPanelImage, TestPanelScrollRect,
         QuestionNumberIndicatorStars, PollyAudioSource, StudentAnswerPanel, AnswerDrawing, WriteAnswerPanelClearButton, StudentAnswerDrawable,
         AnswerInputField, answerModeButtons, StudentEquationOrMultipleAnswerPanel, StudentEquationAnswerPanel, StudentMultipleAnswerPanel, EquationPanelText,
         MultipleChoiceText, MultipleChoiceAnswerButtons, SubmitAnimationObject, MarkPanels, CorrectAnswerText, MarkStudentAnswerText, MarkStudentAnswerImage)
  ACTIONS(TestController, OnSubmitAnswerButton, SetAnswerMode, OnEquationPanelButton, OnEquationPanelSubmitAnswerButton, OnMultiplePanelSubmitAnswerButton,
          BackBtnClicked, TestPanelButton, ExerciseBookButton, GradingScoreButton)

  void OnSubmitAnswerButton();
  void SetAnswerMode(int mode);  // an AnswerModeEnum
  void OnEquationPanelButton(const std::string& key);
  void OnEquationPanelSubmitAnswerButton();
  void OnMultiplePanelSubmitAnswerButton(Ref<SceneObject> button);
  void BackBtnClicked();
  void TestPanelButton() { TestPanel->toFront(); }
  void ExerciseBookButton() { ExerciseBookPanel->toFront(); }
  void GradingScoreButton(int mark);

  List<TestModel> TestDataList;
  int questionNumber = 0;    // from 1
  bool isSubmitting = true;  // from any press until the next question stands: nothing else is heard meanwhile
  const TestModel& NowTestData() const { return TestDataList[questionNumber - 1]; }

 protected:
  void start() override;

 private:
  bool marks() const { return TestStudyMode == TestModeEnum::Mark; }
  bool chooses() const { return UserAnswerMode == UserAnswerModeEnum::Multiple; }
  Routine TestStartProcess();
  Routine GetTestData();
  Routine GetEstablishedStudyData();
  Routine showQuestion(int number);  // the one way to another question; past the last one the test ends
  Routine showPicture();
  void layOutSheet(Vec2 picture);
  std::string title() const;
  void showAnswerWays();
  void showStudentsAnswer();
  Routine SubmitAnimationAndNextQuestion(AnswerModeEnum mode, std::string answer);
  void judged(bool right, const Ref<SceneObject>& answer);
  int clearTime() const;
  void goTo(int number);
  void ShowEndofQuestionAlert();
  void OfferLogin();
  void UpdateStudyDataServer();
  void leave();

  StudyDataKit studyDataKit;
  std::map<std::string, Reply<std::optional<std::string>>> pictures_;  // by address: all are fetched at the start, so that none is missing later
  AnswerModeEnum AnswerMode = AnswerModeEnum::Drawing;
  std::shared_ptr<TestMarks> scores_;
  double StageStartTime = 0;
  Savings savings_;
};
