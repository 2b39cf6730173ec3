// For developers: writes the app's own question sets, on the boards themselves. It overwrites what every child is asked, so no shipped build has it:
// only -DAUTHORING=ON adds it to the maths tools, where its key stands in place of the way home.
#include "app/game_manager.h"
#include "menu/row_list.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/with_loading.h"
#include "sandbox/hub/v_manipulation_controller.h"

class VMSaveAndLoadInEditor : public Component {
 public:
  Ref<SceneObject> Sheet, GridPrefab, GridParent;
  std::string CultureCode, NowCategory1, NowCategory2;  // whose questions are written
  Ref<VManipulationController> MainController;
  int SceneModeInEditor = 1;  // a ManipulationModeEnum
  FIELDS(VMSaveAndLoadInEditor, Sheet, GridPrefab, GridParent, CultureCode, NowCategory1, NowCategory2, SceneModeInEditor)
  ACTIONS(VMSaveAndLoadInEditor, OnCategory2ListButton, OnLoadBoardButton, OnSaveBoardButton, OnPrevButtonQuestion, OnPrevButtonAnswerExample,
          OnNextButtonAnswerExample, Leave)

  void OnCategory2ListButton() {
    NetworkData::GetAllCategory2List([this](const MaybeText& reply) {
      RowList list{GridParent, GridPrefab};
      list.clear();
      for (const Category2MenuModel& chapter : fromJson<List<Category2MenuModel>>(reply).value_or(List<Category2MenuModel>())) {
        Ref<Button> key = list.add()->get<Button>();
        key->object().name = key->text = joined(chapter.Grade, "\n", chapter.Chapter);
        key->pressed.add([this, chapter] { OnCate2Button(chapter.Grade, chapter.Chapter); }, this);
      }
      GridParent->show();
    });
  }
  void OnCate2Button(const std::string& cate1Name, const std::string& cate2Name) {
    NowCategory1 = cate1Name, NowCategory2 = cate2Name;
    TakeChapter();
    GridParent->hide();
  }
  void OnLoadBoardButton() { begin(Load()); }
  void OnSaveBoardButton() { begin(Save()); }
  void OnPrevButtonQuestion() {  // deletes it
    if (MainController->isBusy()) return;
    MainController->vmQuestions.remove(MainController->vmQuestions.number);
    OnPrevButtonAnswerExample();
  }
  void OnPrevButtonAnswerExample() { begin(Show(-1)); }
  void OnNextButtonAnswerExample() { begin(Show(1)); }
  void Leave() { MainController->HomeBtnClicked(); }

 protected:
  void awake() override {
    MainController = findFirst<VManipulationController>();
    TakeChapter();
    Ref<GameManager> app = GameManager::Instance();
    app->CurrentStudentModel = UserModel{.Uid = 1000, .Country = "Korea", .CountryCode = CultureCode};
    app->LanguageCode = CultureCode;
    ManipulationEntry::ManipulationMode = static_cast<ManipulationEntry::ManipulationModeEnum>(SceneModeInEditor);
    ManipulationEntry::TeacherUserModel.reset();
  }

 private:
  void TakeChapter() {
    Ref<GameManager> app = GameManager::Instance();
    app->CurrentCategory2 = Category2MenuModel{.Grade = NowCategory1, .Chapter = NowCategory2};
    app->CurrentCategory3 = Category3MenuModel{.MenuKey = NetworkData::MENUKEY_VMANIPULATION};
  }
  void begin(Routine routine) {
    Sheet->hide();
    MainController->step(std::move(routine));
  }
  Routine Load() {
    co_await MainController->FetchVManipulationQuestionData();
    co_await MainController->LoadBoard();
  }
  Routine Save() {
    MainController->SaveQuestionBoard();
    Reply<MaybeText> reply;
    NetworkData::UploadTestData(MainController->vmQuestions.questions, reply.taker());
    co_await loadingUntil([=] { return reply.here(); });
    co_await MainController->Alert(VManipulationController::isSaved(reply.value()) ? "저장이 완료되었습니다" : "네트워크 연결을 확인해주세요");
  }
  Routine Show(int step) {
    QuestionSet& set = MainController->vmQuestions;
    set.number = std::max(1, set.number + step);
    co_await MainController->LoadBoard();
  }
};
COMPONENT(VMSaveAndLoadInEditor)
