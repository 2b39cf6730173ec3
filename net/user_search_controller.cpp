#include "net/user_search_controller.h"

#include "app/registries/resources.h"
#include "app/utilities/string_util.h"
#include "engine/base/numbers.h"
#include "net/dialogs.h"
#include "net/network_data.h"

void UserSearchController::Open(SearchModeEnum Mode, Chosen resultCallback) {
  static Ref<UserSearchController> popup;
  if (!popup) popup = SRResources::Singleton::UserSearchCanvas.Instantiate()->get<UserSearchController>();
  popup->Initialize(Mode, std::move(resultCallback));
  popup->show();
}

void UserSearchController::Initialize(SearchModeEnum Mode, Chosen resultCallback) {
  ResultUser.reset();
  SearchMode = Mode;
  bool teacher = Mode == SearchModeEnum::Teacher;
  Subject->say(teacher ? "UserSearch_SubjectTeacher" : "UserSearch_SubjectStudent");
  SearchText->say(teacher ? "UserSearch_SearchTeacher" : "UserSearch_SearchStudent");
  ResultCallback = std::move(resultCallback);
  IDToFind->setText("");
  showResult(false);
}

void UserSearchController::OnSearchButton() {
  if (IDToFind->text().empty()) return showPhrase("SignUp_NotInputID", "OK");
  if (!StringUtil::IsValidEmail(IDToFind->text())) return showPhrase("SignUp_NotEmail", "OK");
  NetworkData::SearchUserById(IDToFind->text(), [self = Ref(this)](const std::optional<UserModel>& found) {
    if (self && self->isShown()) self->SearchResult(found);
  });
}

void UserSearchController::SearchResult(const std::optional<UserModel>& founduser) {
  if (!founduser) return showPhrase("UserSearch_NotFound", "OK");
  if (SearchMode == SearchModeEnum::Teacher) TeacherResult(*founduser);
}

void UserSearchController::TeacherResult(const UserModel& founduser) {
  ResultUser = founduser;
  bool teacher = founduser.UserType == Constants::USERTYPE_TEACHER;
  Result->say(teacher ? "UserSearch_FoundTeacher" : "UserSearch_NotFound");
  ID->text = formatted(GetTranslation("UserSearch_IDFormat"), std::string(founduser.Email));
  Name->text = formatted(GetTranslation("UserSearch_NameFormat"), std::string(founduser.UserName));
  for (const Ref<SceneObject>& part : {Ref<SceneObject>(ID), Ref<SceneObject>(Name), Ref<SceneObject>(SelectButton)}) part->setShown(teacher);
  showResult(true);
}

void UserSearchController::showResult(bool shown) {
  Panel1->setShown(!shown);
  Panel2->setShown(shown);
}

void UserSearchController::OnSelectButton() {
  if (ResultCallback) ResultCallback(ResultUser);
  hide();
}
COMPONENT(UserSearchController)
