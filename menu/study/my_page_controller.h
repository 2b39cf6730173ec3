// The personal study page. A student sees what was practised and how well; a teacher first chooses the student.
// Here are its panels, the first of them, and the list of what was practised in a chapter.
#pragma once
#include "app/game_manager.h"
#include "app/menu_page.h"
#include "engine/ui/button.h"
#include "engine/ui/dropdown.h"

class MyPageController : public MenuPage {
 public:
  // One of these is shown at a time.
  Ref<SceneObject> MainPanel, StudentListPanel, StudentDetailPanel, AssessmentCanvas;
  Ref<SceneObject> TeacherButtons, StudentButtons, MainPanelTeacherBackground, MainPanelStudentBackground;
  Ref<Label> UserNameText, UserDetailText, DetailViewName;
  Ref<Dropdown> Category1Dropdown, Category2Dropdown;  // grade and chapter
  Ref<SceneObject> NoCategoryFound, AssessmentButton;
  Ref<SceneObject> LearningProgressParent, LearningProgressPrefab;
  FIELDS(MyPageController, MainPanel, StudentListPanel, StudentDetailPanel, AssessmentCanvas, TeacherButtons, StudentButtons, MainPanelTeacherBackground,
         MainPanelStudentBackground, UserNameText, UserDetailText, DetailViewName, Category1Dropdown, Category2Dropdown, NoCategoryFound, AssessmentButton,
         LearningProgressParent, LearningProgressPrefab)
  ACTIONS(MyPageController, OnSearchTeacherButton, OnStudentDetailView, OnCategory1Changed, OnCategory2Changed)

  Maybe<UserModel> NowUser;               // who is signed in
  Maybe<UserModel> NowStudent;            // whose records are shown
  Maybe<Category2MenuModel> NowCategory;  // the chapter that they are shown of
  // The chapters with records by the grade's name, in the order of the service.
  List<std::pair<std::string, List<Category2MenuModel>>> AvailableCategory;
  List<StudyDataSimple> StudyDatas;  // of the chapter

  bool IsTeacher() const { return NowUser->UserType == Constants::USERTYPE_TEACHER; }
  bool IsStudent() const { return NowUser->UserType == Constants::USERTYPE_STUDENT; }
  // A student without a teacher decides and marks alone.
  bool IsOwnTeacher() const { return IsStudent() && NowUser->InstitutionId.empty(); }

  void MainPanelView();
  void SetCurrentPanel(const Ref<SceneObject>& ActivePanel);
  void OnBackButton() override;
  void OnSearchTeacherButton();

  void OnStudentDetailView();
  void OnStudentDetailButtonInList(const UserModel& student);
  void OnCategory1Changed();
  void OnCategory2Changed() { StudentDetailUpdate(); }
  void StudentDetailUpdate();

  // Whether a teacher marks such a record, given how it was answered.
  static bool IsManuallyGradedCategory(const StudyDataSimple& data, UserAnswerModeEnum answerMode);

 protected:
  void start() override;

 private:
  Routine Open();
  Routine RequestTeacher(std::string teacher);
  Routine FetchCategories();
  Routine FetchRecords();
  void AddRecordRow(const StudyDataSimple& record);
  void GoMarking(const StudyDataSimple& record);
  void GetStudentScoreData(int studentUid, int cate2Id);
  Ticket fetching;  // of the record list: a newer choice replaces it
};

// What a record's lesson item and chapter are called; their key when the catalogue doesn't know them.
std::string ItemName(const StudyDataSimple& record);
std::string ChapterName(const StudyDataSimple& record);
