#include "menu/study/my_page_controller.h"

#include "app/localisation/lean_localization.h"
#include "app/scene_mgr.h"
#include "engine/base/numbers.h"
#include "engine/web/http.h"
#include "menu/start/top_menu_controller.h"
#include "menu/study/student_list.h"
#include "menu/study/student_settings.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/user_auth_controller.h"
#include "net/user_search_controller.h"
#include "net/with_loading.h"

COMPONENT(MyPageController)

void MyPageController::start() {
  requireUser(
      [self = Ref(this)] {
        if (self) self->run(self->Open());
      },
      [] { SceneMgr::Instance()->GoStartMenu(); });
}

// Just after a login the level record may still be on its way.
Routine MyPageController::Open() {
  if (!GameManager::Instance()->HoldsLevel()) co_await loadingUntil([] { return requestsUnderWay() == 0; });
  if (Ref<TopMenuController> bar = findFirst<TopMenuController>()) bar->UpdateButtons();
  NowUser = GameManager::Instance()->CurrentUser;
  MainPanelView();
}

void MyPageController::MainPanelView() {
  TeacherButtons->setShown(IsTeacher());
  MainPanelTeacherBackground->setShown(IsTeacher());
  StudentButtons->setShown(IsStudent());
  MainPanelStudentBackground->setShown(IsStudent());
  if (IsTeacher() || IsStudent())
    UserNameText->text = formatted(GetTranslation(IsTeacher() ? "MyPage_TeacherFormat" : "MyPage_StudentFormat"), NowUser->UserName);
  UserDetailText->text = NowUser->Email;
  if (IsStudent()) {
    StudentButtons->child("SearchTeacherButton")->setShown(IsOwnTeacher());
    NowStudent = NowUser;
  }
  get<StudentSettings>()->Show(IsStudent(), IsOwnTeacher());
  SetCurrentPanel(MainPanel);
}

void MyPageController::SetCurrentPanel(const Ref<SceneObject>& ActivePanel) {
  for (const Ref<SceneObject>& panel : {MainPanel, StudentListPanel, StudentDetailPanel, AssessmentCanvas}) panel->setShown(panel == ActivePanel);
}

void MyPageController::OnBackButton() {
  if (AssessmentCanvas->isShown()) return OnStudentDetailView();
  if (StudentDetailPanel->isShown()) return IsStudent() ? MainPanelView() : get<StudentList>()->OnStudentListView();
  if (StudentListPanel->isShown()) return MainPanelView();
  SceneMgr::Instance()->GoStartMenu();
}

void MyPageController::OnSearchTeacherButton() {
  UserSearchController::Open(SearchModeEnum::Teacher, [self = Ref(this)](const std::optional<UserModel>& teacher) {
    if (self && teacher) self->run(self->RequestTeacher(teacher->Email));
  });
}

Routine MyPageController::RequestTeacher(std::string teacher) {
  Reply<MaybeText> reply;
  NetworkData::RequestEntityToTeacherList(teacher, NowUser->Uid, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  showPhrase(reply.value() == ApiResultModel::NETWORK_RESULT_SUCCEED   ? "MyPage_RequestEntity"
             : reply.value() == ApiResultModel::NETWORK_RESULT_ALREADY ? "MyPage_RequestAlready"
                                                                       : "MyPage_NetworkFail",
             "OK");
}
