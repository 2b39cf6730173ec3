// A popup that finds a user by e-mail address and hands the chosen one to whoever opened it.
#pragma once
#include <functional>

#include "app/model/account.h"
#include "engine/ui/button.h"
#include "engine/ui/input_field.h"

enum class SearchModeEnum { Student = 0, Teacher = 1 };

class UserSearchController : public Component {
 public:
  using Chosen = std::function<void(const std::optional<UserModel>&)>;
  // Opens the scene's popup, which is made when there is none. Closing it calls nothing.
  static void Open(SearchModeEnum Mode, Chosen resultCallback);

  Ref<SceneObject> Panel1, Panel2;  // to search, and what was found
  Ref<InputField> IDToFind;
  Ref<Label> Subject, SearchText, Result, ID, Name;
  Ref<Button> SelectButton;
  FIELDS(UserSearchController, Panel1, Panel2, IDToFind, Subject, SearchText, Result, ID, Name, SelectButton)
  ACTIONS(UserSearchController, OnSearchButton, OnBackToSearchButton, OnSelectButton, OnCloseButton)

  void Initialize(SearchModeEnum Mode, Chosen resultCallback);
  void OnSearchButton();
  void OnBackToSearchButton() { showResult(false); }
  void OnSelectButton();
  void OnCloseButton() { hide(); }

 private:
  void SearchResult(const std::optional<UserModel>& founduser);
  void TeacherResult(const UserModel& founduser);
  void showResult(bool shown);

  SearchModeEnum SearchMode = SearchModeEnum::Student;
  std::optional<UserModel> ResultUser;
  Chosen ResultCallback;
};
