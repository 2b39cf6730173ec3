// A teacher's students: those accepted and those who wait for it. The ticked ones can be removed, or get another level or way of answering.
#pragma once
#include "app/model/study.h"
#include "engine/ui/scroll_view.h"
#include "engine/ui/toggle.h"
#include "menu/study/my_page_controller.h"

class StudentList : public Component {
 public:
  Ref<MyPageController> page;
  Ref<Label> ListTeacherName;
  Ref<Toggle> AcceptedToggle, NotAcceptedToggle;
  Ref<SceneObject> StudentListParent, StudentRecordPrefab;
  Ref<SceneObject> DeleteButton, studentLevelChangePanel, teacherAnswerModePanel;  // shown while students are ticked
  List<Ref<Button>> levelChangeBtn;                                                // levels 1 to 5
  FIELDS(StudentList, page, ListTeacherName, AcceptedToggle, NotAcceptedToggle, StudentListParent, StudentRecordPrefab, DeleteButton, studentLevelChangePanel,
         teacherAnswerModePanel, levelChangeBtn)
  ACTIONS(StudentList, OnStudentListView, StudentListTabAcceptedView, StudentListTabNotAcceptedView, OnAdditionalStudentListRequest, OnDeleteButton,
          OnStudentLevelChangeBtn, AnswerModeChangedFuc)

  List<UserModel> ApprovedStudents, NotApprovedStudents;  // as far as they are loaded
  List<UserGameDataWeb> ApprovedStudentsGameData;         // the level records of the accepted ones, as far as they arrived
  List<UserModel> ToDeleteStudents;                       // the ticked ones
  bool panelCheck = false;                                // the accepted ones are shown

  void OnStudentListView();
  void StudentListTabAcceptedView(bool isOn) { ShowTab(true, isOn); }
  void StudentListTabNotAcceptedView(bool isOn) { ShowTab(false, isOn); }
  void OnAdditionalStudentListRequest(double position);  // of the scrolled table: 0 is its end
  void OnDeleteToggleChanged(const UserModel& student, bool isOn);
  void OnDeleteButton();
  void OnStudentLevelChangeBtn(int level);
  void AnswerModeChangedFuc(int btnNum);  // 0: answers are written; else chosen

 private:
  static constexpr int kPage = 30;
  void ShowTab(bool accepted, bool isOn);
  Routine FetchAccepted();
  Routine FetchLevels(List<UserModel> students);
  Routine FetchNotAccepted();
  Routine FetchNextPage(bool accepted);
  void StudentsDrawToTable(const List<UserModel>& students, bool accepted);
  void ShowSelection();
  void DeleteConfirm(bool yes);
  Routine DeleteSelected();
  Routine AcceptStudent(int uid);
  // Changes the level records of the ticked students and sends them; then the list is fetched anew.
  Routine ChangeSelected(std::function<void(UserGameDataWeb&)> change);
  std::string LevelOf(const UserModel& student, bool accepted) const;

  bool IsStudentListUpdating = false, isAcceptedStudentLoadedAll = false, isNotAcceptedStudentLoadedAll = false;
};
