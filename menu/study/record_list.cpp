// The study page's list of what a student practised in a chapter, and the ways from there to marking.
#include "app/country.h"
#include "app/localisation/lean_localization.h"
#include "app/model/scene_entry.h"
#include "app/model/score_record.h"
#include "app/registries/scenes.h"
#include "app/scene_mgr.h"
#include "menu/offer.h"
#include "menu/row_list.h"
#include "menu/study/my_page_controller.h"
#include "menu/study/study_figures.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/with_loading.h"

// The first row that fits; null for none.
template <class Row, class Fits>
static const Row* first(const List<Row>& rows, Fits fits) {
  // The result points into the list that was passed in, not at a copy, so it holds only until that
  // list is changed or destroyed.
  auto found = std::find_if(rows.begin(), rows.end(), fits);
  return found == rows.end() ? nullptr : &*found;
}

// A record's Category1 is compared with the chapter's Grade, and its Category2 with the chapter's
// Chapter. The chapter's own Category1 plays no part here; GradeName uses it.
static const Category2MenuModel* ChapterOf(const StudyDataSimple& record) {
  return first(GameManager::Instance()->AllCategory2List, [&](auto& row) { return row.Grade == record.Category1 && row.Chapter == record.Category2; });
}
// The menu key alone decides, whatever the record's chapter; of several rows with the same key the
// first is taken.
static const Category3MenuModel* ItemOf(const StudyDataSimple& record) {
  return first(GameManager::Instance()->AllCategory3List, [&](auto& row) { return row.MenuKey == record.Category3; });
}

// A record whose key is in no menu row still gets a title: the key itself.
std::string ItemName(const StudyDataSimple& record) {
  auto* item = ItemOf(record);
  return item ? item->GetCategory3NameByLanguageCode(GameManager::Instance()->LanguageCode) : record.Category3;
}
std::string ChapterName(const StudyDataSimple& record) {
  auto* chapter = ChapterOf(record);
  return chapter ? chapter->GetCategory2NameByLanguageCode(GameManager::Instance()->LanguageCode) : record.Category2;
}

// In Korean grades are told apart by other keys than elsewhere.
static std::string GradeName(const Category2MenuModel& chapter) {
  std::string language = GameManager::Instance()->LanguageCode;
  bool korean = language == Country::LANGUAGE_CODE_KO;
  auto* grade =
      first(GameManager::Instance()->AllCategory1List, [&](auto& row) { return korean ? row.Grade == chapter.Grade : row.Category1 == chapter.Category1; });
  // Without a matching grade the chapter's own Grade text stands in, so FetchCategories can still
  // group by it.
  return grade ? grade->GetCategory1NameByLanguageCode(language) : chapter.Grade;
}

// The row buttons of the student list come here. NowStudent has to be set first, because the view
// and its fetch read everything from it.
void MyPageController::OnStudentDetailButtonInList(const UserModel& student) {
  NowStudent = student;
  OnStudentDetailView();
}

void MyPageController::OnStudentDetailView() {
  DetailViewName->text = NowStudent->UserName;
  SetCurrentPanel(StudentDetailPanel);
  // Both fetches of this page share this one handle. Stopping the former one keeps its late reply
  // from filling the page of the student chosen now.
  fetching.stop();
  fetching = run(FetchCategories());
}

Routine MyPageController::FetchCategories() {
  Reply<std::optional<List<Category2MenuModel>>> reply;
  NetworkData::GetStudyResultMenuList(NowStudent->Uid, Country::GetLanguageCodeByCountryName(NowStudent->Country), reply.taker());
  co_await loadingUntil([=] { return reply.here(); });

  AvailableCategory.clear();
  // A missing reply is treated like an empty list, so both take the same way through the clearing
  // below; only the phrase tells them apart.
  for (const Category2MenuModel& chapter : reply.value().value_or(List<Category2MenuModel>())) {
    std::string grade = GradeName(chapter);
    auto group = std::find_if(AvailableCategory.begin(), AvailableCategory.end(), [&](auto& known) { return known.first == grade; });
    // Groups keep the order in which their grades first appear: chapters of grades A, B, A give A
    // with two chapters, then B with one. The insertion returns the new group, so the next line
    // serves old and new ones alike.
    if (group == AvailableCategory.end()) group = AvailableCategory.insert(AvailableCategory.end(), {grade, {}});
    group->second.push_back(chapter);
  }
  bool any = !AvailableCategory.empty();
  for (const Ref<SceneObject>& part : {Ref<SceneObject>(Category1Dropdown), Ref<SceneObject>(Category2Dropdown), AssessmentButton}) part->setShown(any);
  NoCategoryFound->setShown(!any);
  NoCategoryFound->get<Worded>()->say(reply.value() ? "NoAssessmentFound" : "NetworkError");
  // This comes before the early return, so a former student's records vanish even when nothing was
  // found for this one.
  RowList{LearningProgressParent, LearningProgressPrefab}.clear();
  if (!any) co_return;
  List<std::string> grades;
  for (auto& [grade, chapters] : AvailableCategory) grades.push_back(grade);
  // The grades are offered in the order of AvailableCategory, because the chosen place is later
  // used as an index into it.
  Offer(Category1Dropdown, grades);
}

// Needs the groups from which the grades were offered: the chosen place is the index of the group,
// and the chapters are offered in the group's order for StudentDetailUpdate to count on.
void MyPageController::OnCategory1Changed() {
  List<std::string> chapters;
  for (auto& chapter : AvailableCategory[static_cast<std::size_t>(Category1Dropdown->chosen())].second)
    chapters.push_back(chapter.GetCategory2NameByLanguageCode(GameManager::Instance()->LanguageCode));
  Offer(Category2Dropdown, chapters);
}

// By its place and not by its title: two chapters may share one.
void MyPageController::StudentDetailUpdate() {
  auto& chapters = AvailableCategory[static_cast<std::size_t>(Category1Dropdown->chosen())].second;
  // Set before the fetch starts, since FetchRecords takes grade and chapter from here.
  NowCategory = chapters[static_cast<std::size_t>(Category2Dropdown->chosen())];
  fetching.stop();
  fetching = run(FetchRecords());
}

Routine MyPageController::FetchRecords() {
  Reply<std::optional<List<StudyDataSimple>>> reply;
  NetworkData::GetStudyResultDataNoAnswer(NowStudent->Uid, NowCategory->Grade, NowCategory->Chapter, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  RowList{LearningProgressParent, LearningProgressPrefab}.clear();
  // Only a missing reply brings up the message; a chapter with no records just leaves the table
  // empty.
  NoCategoryFound->setShown(!reply.value());
  NoCategoryFound->get<Worded>()->say("NetworkError");
  // All the records are kept, but only those picked by FirstOfEachItem get a row.
  StudyDatas = reply.value().value_or(List<StudyDataSimple>());
  for (const StudyDataSimple& record : StudyFigures::FirstOfEachItem(StudyDatas)) AddRecordRow(record);
}

void MyPageController::AddRecordRow(const StudyDataSimple& record) {
  Ref<SceneObject> row = RowList{LearningProgressParent, LearningProgressPrefab}.add();
  row->name = record.Category3;
  RowList::write(row, "Subject/Text", ItemName(record));
  RowList::write(row, "Value/Text", GetTranslation("MyPage_Complete"));
  Ref<Button> grade = row->child("Value/GradingButton")->get<Button>(), again = row->child("Value/RegradingButton")->get<Button>();
  // Two things must agree: the user is a teacher in one of the two senses, and the item is of a
  // kind that is marked by hand. Otherwise neither button appears.
  bool mayMark = (IsTeacher() || IsOwnTeacher()) && IsManuallyGradedCategory(record, record.GetAnsType());
  // A score of -1 stands for not marked yet. A score of 0 is a mark already given, so it leads to
  // the other button.
  grade->setShown(mayMark && record.Score == -1);
  again->setShown(mayMark && record.Score != -1);
  // The record is captured by value, as the reference is of no use once the button is pressed.
  for (const Ref<Button>& button : {grade, again}) button->pressed.add([this, record] { GoMarking(record); }, this);
}

// Tells whether a person has to mark the item. Keys that begin with "test" or the STEAM key depend
// on the answer mode: "test1" is marked by hand when Extended, not otherwise. For the manipulation
// key the chapter's setting decides, and an unknown chapter means no.
bool MyPageController::IsManuallyGradedCategory(const StudyDataSimple& data, UserAnswerModeEnum answerMode) {
  const std::string& key = data.Category3;
  if (key.starts_with("test") || key.starts_with(NetworkData::MENUKEY_STEAM)) return answerMode == UserAnswerModeEnum::Extended;
  if (key == NetworkData::MENUKEY_VMANIPULATION) {
    auto chapter = GameManager::Instance()->GetCategoryByName(data.Category1, data.Category2);
    return chapter && chapter->VManipulationGradingManually;
  }
  return key == NetworkData::MENUKEY_VMANIPULATIONTEACHER;
}

void MyPageController::GoMarking(const StudyDataSimple& record) {
  const Category2MenuModel* chapter = ChapterOf(record);
  const Category3MenuModel* item = ItemOf(record);
  // Leaves before anything in the GameManager is touched, so a record without its chapter or item
  // changes nothing.
  if (!chapter || !item) return;
  Ref<GameManager> app = GameManager::Instance();
  // These have to be set before the scores are asked for: the reply is accepted only if student
  // and chapter still match them.
  app->CurrentCategory2 = *chapter;
  app->CurrentCategory3 = *item;
  app->CurrentStudentModel = NowStudent;
  // Only the beginning is compared, unlike in IsManuallyGradedCategory, so longer keys that start
  // the same way go to this scene too.
  if (record.Category3.starts_with(NetworkData::MENUKEY_VMANIPULATION)) {
    ManipulationEntry::ManipulationMode = ManipulationEntry::ManipulationModeEnum::Grading;
    ManipulationEntry::TeacherUserModel = app->CurrentUser;
    return SceneMgr::Instance()->ChangeSceneIfReady(SRScenes::vManipulation.name);
  }
  TestEntry::TestStudyMode = TestEntry::TestModeEnum::Mark;
  GetStudentScoreData(NowStudent->Uid, chapter->Id);
  SceneMgr::Instance()->ChangeSceneIfReady(SRScenes::TestAndSTEAM.name);
}

// Until the answer is there, nobody's scores are held: marks must never be written into another student's. It may come in the next scene.
void MyPageController::GetStudentScoreData(int studentUid, int cate2Id) {
  GameManager::Instance()->clickGameScoreData = {};
  TestEntry::ScoresAreComing = true;
  // The callback works with the copied ids and the GameManager and uses nothing of the page, which
  // may be gone when the reply arrives.
  NetworkData::GetCate3GameTest(studentUid, cate2Id, [=](const MaybeText& reply) {
    Ref<GameManager> app = GameManager::Instance();
    bool stillAsked = app->CurrentStudentModel && app->CurrentStudentModel->Uid == studentUid && app->CurrentCategory2 && app->CurrentCategory2->Id == cate2Id;
    // An outdated reply leaves the flag up, because a newer request may still be waiting: if
    // student 7 was asked for and then student 9, the reply for 7 ends here and the one for 9
    // lowers it.
    if (!stillAsked) return;
    auto scores = readEnvelope<std::optional<Cate3GameTest>>(reply).value_or(std::nullopt);
    if (scores && ScoreRecord::BelongsTo(*scores, studentUid, cate2Id)) app->clickGameScoreData = *scores;
    // Lowered even if the reply was unreadable or belonged to someone else; the scores then stay
    // empty, but the waiting is over.
    TestEntry::ScoresAreComing = false;
  });
}
