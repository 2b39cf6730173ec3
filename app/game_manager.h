// The state of the whole app: language, catalogue, what the child has chosen, and who is signed in.
#pragma once
#include <functional>

#include "app/difficulty.h"
#include "app/model/account.h"
#include "app/model/catalogue.h"
#include "app/model/study.h"
#include "app/singleton_pattern.h"
#include "engine/base/maybe.h"

class GameController;

class GameManager : public SingletonPattern<GameManager> {
 public:
  enum class BuildMode { Normal = 0, Brimo = 2 };  // Brimo: the kindergarten edition
  using enum ::Difficulty;
  enum class ServerTypeEnum { Normal = 0, LocalTest = 1 };
  enum class DirectionEnum { None = 0, Horizontal = 1, Vertical = 2 };  // a limit on drags
  static constexpr const char* TAG = "[GameManager]";

  // Set by the service's template.
  BuildMode buildMode = BuildMode::Normal;
  ServerTypeEnum ServerType = ServerTypeEnum::Normal;

  std::string LanguageCode;   // "ko" or "en"
  int CurrentDifficulty = 0;  // a Difficulty; 0 until one is chosen
  Maybe<Category1MenuModel> CurrentCategory1;
  Maybe<Category2MenuModel> CurrentCategory2;
  Maybe<Category3MenuModel> CurrentCategory3;
  List<Category1MenuModel> AllCategory1List;
  List<Category2MenuModel> AllCategory2List;
  List<Category3MenuModel> AllCategory3List;
  Maybe<UserModel> CurrentUser;
  Maybe<UserModel> CurrentStudentModel;  // whose records a teacher is looking at
  Maybe<UserGameDataWeb> levelInfoData;  // ask HoldsLevel() first: it may still be another user's
  Cate3GameTest clickGameScoreData;      // best scores of the current chapter
  bool staysGuest = false;               // gave up logging in: isn't asked again in this run
  bool MultiplayerMode = false;          // a match is running
  FIELDS(GameManager, buildMode, ServerType)

  void Init() override;
  // By the name of the language: "Korean", "English", "Spanish"… It is kept for the next start.
  void SetCulture(const std::string& language);

  // Whether levelInfoData is there and belongs to the signed-in user.
  bool HoldsLevel() const { return levelInfoData && CurrentUser && levelInfoData->UserModelUid == CurrentUser->Uid; }
  // The catalogue's lists.
  static constexpr const char* CategoryDataAsset = "resources/catalogue.json";
  void TakeCatalogue();
  // The choice that leads to a scene: its grade, chapter and lesson item; none for a scene that the catalogue doesn't know. Where a scene
  // holds two lessons of its chapter, `second` chooses the other.
  void Choose(const std::string& scene, int difficulty, bool second = false);
  // Whether the chosen item is the chapter's second lesson ("game4" to "game6").
  bool IsSecondLesson() const;
  // Forgets the user with all records, what is stored of the login, and the choice.
  void SignOut();
  std::function<void()> signedOut;  // the login service forgets its platform account here
  void ClearChoice();

  // Between the catalogue's keys and the names in the current language. Where not said otherwise, an unknown one raises an error.
  std::string GetCategory1NameByKey(const std::string& Category1Key) const;
  std::string GetCategory2NameByKey(const std::string& Category1Key, const std::string& Category2Key) const;
  std::string GetCategory3NameByKey(const std::string& Category3Key) const;
  std::string GetCategory1KeyByName(const std::string& Category1Name) const;
  std::string GetCategory2KeyByName(const std::string& Category2Name) const;
  MaybeText GetCategory3KeyByName(const std::string& Category3Name) const;  // none for an unknown one
  // By the keys of other languages than Korean; none for unknown ones.
  Maybe<Category2MenuModel> GetCategoryByName(const std::string& Category1Name, const std::string& Category2Name) const;

  // The running lesson, or none. To be called where GameController is known.
  template <class C = GameController>
  Ref<C> CurrentController() {
    if (!cc) cc = findFirst<C>();
    return as<C>(cc);
  }

  // A choice for builds that start in a lesson.
  void WebGLPreprocess();

 private:
  bool Korean() const { return LanguageCode == "ko"; }
  Ref<Component> cc;
};
inline std::vector<std::string_view> namesOf(GameManager::BuildMode) { return {"Normal", "", "Brimo"}; }
ENUM_NAMES(GameManager::ServerTypeEnum, Normal, LocalTest)
