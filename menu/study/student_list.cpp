/*
 * Shows a teacher's accepted and waiting students in a table, loads them page by page and carries
 * out what is chosen for the ticked ones. ShowTab draws a list that is already held and fetches
 * one that is empty, so emptying a list is how a change gets fresh data onto the screen. Accepted
 * students are drawn only after their level records were asked for, since the rows read the levels
 * from there. Each drawing forgets the ticks. The routines share the lists across their waits,
 * which is why a further page is checked against the present state before it is appended.
 */
#include "menu/study/student_list.h"

#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "menu/row_list.h"
#include "menu/study/student_settings.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/shared_records.h"
#include "net/with_loading.h"

COMPONENT(StudentList)

using Page = std::optional<List<UserModel>>;

// An empty reply counts as failed, just like the explicit failure text.
static bool IsDone(const MaybeText& reply) { return !reply.empty() && reply != ApiResultModel::NETWORK_RESULT_FAIL; }

void StudentList::OnStudentListView() {
  ListTeacherName->text = formatted(GetTranslation("MyPage_TeacherFormat"), page->NowUser->UserName);
  // Only the marks for a fully loaded list are reset. Lists still held are drawn again as they
  // are, so whoever needs new data empties them before calling this.
  isAcceptedStudentLoadedAll = isNotAcceptedStudentLoadedAll = false;
  if (AcceptedToggle->on())
    StudentListTabAcceptedView(true);
  else
    StudentListTabNotAcceptedView(true);
}

void StudentList::ShowTab(bool accepted, bool isOn) {
  panelCheck = accepted;
  for (const Ref<SceneObject>& tool : {studentLevelChangePanel, teacherAnswerModePanel, DeleteButton}) tool->hide();
  if (!isOn) return;
  const List<UserModel>& students = accepted ? ApprovedStudents : NotApprovedStudents;
  // Empty may mean not loaded yet or nobody there; both are asked for again each time the tab is
  // opened.
  if (students.empty()) {
    run(accepted ? FetchAccepted() : FetchNotAccepted());
    return;
  }
  page->SetCurrentPanel(page->StudentListPanel);
  StudentsDrawToTable(students, accepted);
}

Routine StudentList::FetchAccepted() {
  Reply<Page> reply;
  // The last two numbers are the place to start from and whether accepted students are wanted, as
  // in FetchNextPage.
  NetworkData::GetStudentList(page->NowUser->Email, kPage, 0, 1, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  if (!reply.value()) co_return;
  ApprovedStudents = *reply.value();
  ApprovedStudentsGameData.clear();
  // Waited for before drawing, or LevelOf would find no records and show a dash in every row.
  co_await FetchLevels(ApprovedStudents);
  page->SetCurrentPanel(page->StudentListPanel);
  StudentsDrawToTable(ApprovedStudents, true);
}

// Takes the students by value, because the routine goes on after waits during which the caller's
// list may change. All requests go out together, and the index ties each reply to its student.
Routine StudentList::FetchLevels(List<UserModel> students) {
  List<Reply<MaybeText>> levels(static_cast<std::size_t>(students.count()));
  for (int i = 0; i < students.count(); ++i) NetworkData::GetUserGameDataText(students[i].Uid, levels[i].taker());
  co_await loadingUntil([=] { return std::ranges::all_of(levels, [](auto& level) { return level.here(); }); });
  for (int i = 0; i < students.count(); ++i) {
    const int student = students[i].Uid;
    // The old record goes first, so a student has one at most. If the new reply can't be read,
    // none is left and LevelOf shows a dash.
    std::erase_if(ApprovedStudentsGameData, [&](auto& record) { return record.UserModelUid == student; });
    // This reply means that the student has no record yet, so a first one is made up here.
    if (levels[i].value() == ApiResultModel::NETWORK_RESULT_EMPTY)
      ApprovedStudentsGameData.push_back(UserGameDataWeb::First(student));
    else if (auto record = fromJson<UserGameDataWeb>(levels[i].value()))
      ApprovedStudentsGameData.push_back(*record);
  }
}

Routine StudentList::FetchNotAccepted() {
  Reply<Page> reply;
  NetworkData::GetStudentList(page->NowUser->Email, kPage, 0, 0, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  // Without a reply the panel is opened all the same, with the list as it was held.
  if (reply.value()) NotApprovedStudents = *reply.value();
  page->SetCurrentPanel(page->StudentListPanel);
  StudentsDrawToTable(NotApprovedStudents, false);
}

void StudentList::OnAdditionalStudentListRequest(double position) {
  bool accepted = AcceptedToggle->on();
  // Asks only in the last tenth of the scroll range: 0.25 does nothing, 0.05 loads. While a page
  // is on its way further calls are dropped, or the same page would be appended twice.
  if (position >= 0.1 || IsStudentListUpdating || (accepted ? isAcceptedStudentLoadedAll : isNotAcceptedStudentLoadedAll)) return;
  run(FetchNextPage(accepted));
}

Routine StudentList::FetchNextPage(bool accepted) {
  List<UserModel>& students = accepted ? ApprovedStudents : NotApprovedStudents;
  IsStudentListUpdating = true;
  // The number already held is where the next page starts: with 30 loaded, the request begins at
  // 30. It also serves below to notice that the list has changed meanwhile.
  int first = students.count();
  Reply<Page> reply;
  NetworkData::GetStudentList(page->NowUser->Email, kPage, first, accepted, reply.taker());
  co_await until([=] { return reply.here(); });
  if (accepted && reply.value()) co_await FetchLevels(*reply.value());
  // Lowered before the checks, so that leaving early doesn't block later requests.
  IsStudentListUpdating = false;
  // Who has gone on to another view or tab is not called back, and a list that was begun anew takes no later page.
  if (!reply.value() || !page->StudentListPanel->isShown() || accepted != panelCheck || students.count() != first) co_return;
  students.insert(students.end(), reply.value()->begin(), reply.value()->end());
  // A short page is the last: 12 students end the loading, while a full 30 leaves it open. If
  // nothing follows, the next request brings 0 and ends it then.
  if (reply.value()->count() < kPage) (accepted ? isAcceptedStudentLoadedAll : isNotAcceptedStudentLoadedAll) = true;
  // An empty page isn't drawn, which spares the ticks already made.
  if (!reply.value()->empty()) StudentsDrawToTable(students, accepted);
}

std::string StudentList::LevelOf(const UserModel& student, bool accepted) const {
  // Levels 1 to 5 are shown as they are; a value outside, such as 0 or 7, is shown as 5.
  for (auto& record : ApprovedStudentsGameData)
    if (record.UserModelUid == student.Uid) return std::to_string(record.UserLevel >= 1 && record.UserLevel <= 5 ? record.UserLevel : 5);
  return accepted ? "–" : "5";  // an accepted one's didn't arrive
}

void StudentList::StudentsDrawToTable(const List<UserModel>& students, bool accepted) {
  // The rows are built anew, so the ticks that belonged to the old ones are dropped and the tools
  // hidden with them.
  ToDeleteStudents.clear();
  ShowSelection();
  // Buttons count from 1, so level 0 lights none.
  StudentSettings::LightLevel(levelChangeBtn, 0);
  RowList rows{StudentListParent, StudentRecordPrefab, 1};
  rows.clear();
  for (const UserModel& student : students) {
    Ref<SceneObject> row = rows.add();
    row->name = student.Email;
    RowList::write(row, "Name/Text", student.UserName);
    RowList::write(row, "ID/Text", student.Email);
    RowList::write(row, "Level/Text", LevelOf(student, accepted));
    RowList::write(row, "Grade/Text", std::to_string(student.Grade));
    RowList::write(row, "PhoneNumber/Text", student.CombinedPhoneNumber);
    // The handlers hold copies of the student, because the lists may be emptied or refilled while
    // the rows are still there.
    row->child("Name/Toggle")->get<Toggle>()->changed.add([this, student](bool isOn) { OnDeleteToggleChanged(student, isOn); }, this);
    Ref<Button> details = row->child("Buttons/GoAssessment")->get<Button>(), accept = row->child("Buttons/Accept")->get<Button>();
    details->setShown(accepted);
    accept->setShown(!accepted);
    details->pressed.add([this, student] { page->OnStudentDetailButtonInList(student); }, this);
    accept->pressed.add([this, uid = student.Uid] { run(AcceptStudent(uid)); }, this);
  }
}

void StudentList::OnDeleteToggleChanged(const UserModel& student, bool isOn) {
  // Removed by Uid before it is added, so a student ticked twice is still held once.
  std::erase_if(ToDeleteStudents, [&](auto& ticked) { return ticked.Uid == student.Uid; });
  if (isOn) ToDeleteStudents.push_back(student);
  ShowSelection();
}

void StudentList::ShowSelection() {
  bool any = !ToDeleteStudents.empty();
  DeleteButton->setShown(any);
  // Removing works in both tabs, but level and answer mode are offered only for accepted students.
  studentLevelChangePanel->setShown(any && panelCheck);
  teacherAnswerModePanel->setShown(any && panelCheck);
}

void StudentList::OnDeleteButton() {
  // The answer may come after the component is gone, so the reference is checked before use.
  LumoUIPanel::Instance()->ShowConfirmDialogueWithTwoButtons("", GetTranslation("MyPage_DeleteConfirm"), "OK", "Cancel", [self = Ref(this)](bool yes) {
    if (self) self->DeleteConfirm(yes);
  });
}

void StudentList::DeleteConfirm(bool yes) {
  if (yes) run(DeleteSelected());
}

Routine StudentList::DeleteSelected() {
  List<Reply<MaybeText>> replies;
  for (const UserModel& student : ToDeleteStudents) {
    NetworkData::UpdateInstitutionId(student.Email);
    NetworkData::DeleteStudentFromTeacherList(page->NowUser->Email, student.Uid, replies.emplace_back().taker());
  }
  co_await loadingUntil([=] { return std::all_of(replies.begin(), replies.end(), [](auto& reply) { return reply.here(); }); });
  // One failed reply is enough for the failure phrase; the lists and ticks then stay as they were.
  if (!std::all_of(replies.begin(), replies.end(), [](auto& reply) { return IsDone(reply.value()); })) {
    showPhrase("MyPage_NetworkFail", "OK");
    co_return;
  }
  showPhrase("MyPage_DeleteSucceed", "OK");
  // Both are emptied first, otherwise the view would draw the held students again, the removed
  // ones included.
  ApprovedStudents.clear();
  NotApprovedStudents.clear();
  OnStudentListView();
}

Routine StudentList::AcceptStudent(int uid) {
  Reply<MaybeText> reply;
  NetworkData::ApproveStudentToTeachersList(page->NowUser->Email, uid, 1, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  if (!IsDone(reply.value())) {
    showPhrase("MyPage_NetworkFail", "OK");
    co_return;
  }
  showPhrase("MyPage_AcceptStudentComplete", "OK");
  // The student moves from one list to the other, so neither is right any more.
  ApprovedStudents.clear();
  NotApprovedStudents.clear();
  isAcceptedStudentLoadedAll = false;
  AcceptedToggle->set(true);  // its tab fetches the list
}

void StudentList::OnStudentLevelChangeBtn(int level) {
  StudentSettings::LightLevel(levelChangeBtn, level);
  run(ChangeSelected([level](UserGameDataWeb& record) { record.UserLevel = static_cast<std::int8_t>(level); }));
}

void StudentList::AnswerModeChangedFuc(int btnNum) {
  run(ChangeSelected([btnNum](UserGameDataWeb& record) { record.AnsType = btnNum != 0; }));
}

Routine StudentList::ChangeSelected(std::function<void(UserGameDataWeb&)> change) {
  // A copy, because the ticks may change during the wait while the replies are matched by index.
  List<UserModel> selected = ToDeleteStudents;
  List<Reply<bool>> saved(static_cast<std::size_t>(selected.count()));
  for (int i = 0; i < selected.count(); ++i) SharedRecords::changeLevel(selected[i].Uid, change, saved[i].taker());
  co_await loadingUntil([=] { return std::ranges::all_of(saved, [](auto& reply) { return reply.here(); }); });
  bool complete = std::ranges::all_of(saved, [](auto& reply) { return reply.value(); });
  if (!complete) showPhrase("MyPage_NetworkFail", "OK");
  // Emptied even after a failure, since some of the changes may have been saved; the new fetch
  // shows what is really stored.
  ApprovedStudents.clear();
  OnStudentListView();
}
