#include "menu/study/study_summary.h"

#include "app/country.h"
#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "menu/row_list.h"
#include "menu/start/unlock_rule.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/shared_records.h"
#include "net/with_loading.h"

COMPONENT(StudySummary)
COMPONENT(StudyReport)

void StudySummary::OnSummaryPanelButton() {
  summary.stop();
  summary = run(ShowSummary());
}

Routine StudySummary::ShowSummary() {
  Ref<MyPageController> page = assessment->page;
  SummaryPanel->show();
  SummaryPanelSubjectText->text = page->NowCategory->GetCategory2NameByLanguageCode(GameManager::Instance()->LanguageCode);
  RowList{SummaryTableParent, SummaryTableCellPrefab, 1}.clear();
  for (const Ref<SceneObject>& mark : StudentStageIndicatorImages) mark->opacity = 0.5f;
  Reply<std::optional<UserGameDataWeb>> reply;
  SharedRecords::readLevel(page->NowStudent->Uid, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });

  int level = reply.value() ? reply.value()->UserLevel : 5;
  if (level < 1 || level > 5) level = 5;
  StudentStageIndicatorImages[static_cast<std::size_t>(level - 1)]->opacity = 1;
  for (auto& [item, data] : assessment->UnitLearningDatas)
    if (item != StudyFigures::AVERAGE) AddRow(item, data.CalculatedValue, level);
}

void StudySummary::AddRow(const std::string& item, double percent, int level) {
  Ref<SceneObject> row = RowList{SummaryTableParent, SummaryTableCellPrefab, 1}.add();
  row->name = item;
  int id = 0;
  for (const Category3MenuModel& known : GameManager::Instance()->AllCategory3List)
    if (known.MenuKey == item) id = known.Id;
  RowList::write(row, "Cell (1)/Text", StudyFigures::ConvertCategory3ToShortName(item));
  row->child("Cell (2)/PassImage")->setShown(CheckTestScore(static_cast<int>(percent), level, GetReferenceScore(id)));
  RowList::write(row, "Cell (3)/Text", numberText(percent, "0"));
}

Routine StudyReport::Open() {
  Ref<MyPageController> page = assessment->page;
  Reply<std::optional<Category2MenuModel>> latest;
  NetworkData::GetLatestStudyResultStats(page->NowUser->Uid, latest.taker());
  co_await loadingUntil([=] { return latest.here(); });
  if (!latest.value()) {
    // Nothing practised, or no answer? A list tells: an empty one is an answer.
    Reply<std::optional<List<Category2MenuModel>>> all;
    NetworkData::GetStudyResultMenuList(page->NowUser->Uid, Country::GetLanguageCodeByCountryName(page->NowUser->Country), all.taker());
    co_await loadingUntil([=] { return all.here(); });
    showPhrase(all.value() ? "NoAssessmentFound" : "NetworkError", "OK");
    co_return;
  }
  page->NowCategory = latest.value();
  co_await assessment->FetchAssessmentDatas();
  if (!assessment->RecordsArrived) co_return showPhrase("NetworkError", "OK");

  AssessmentScrollCanvas->show();
  Ref<GameManager> app = GameManager::Instance();
  ScrollCategory1Name->text = app->GetCategory1NameByKey(page->NowCategory->Grade);
  ScrollCategory2Name->text = app->GetCategory2NameByKey(page->NowCategory->Grade, page->NowCategory->Chapter);
  assessment->CalculateAssessmentData();
  using enum AssessmentPartEnum;
  FillSection(LearningActivities, "MyPage_Ability1", LearningActivitiesSectionName, LearningActivitiesTable, LearningActivitiesText);
  FillSection(UnitLearningAssessment, "MyPage_Ability2", UnitLearningSectionName, UnitLearningTable, UnitLearningText);
  assessment->BarGraphView(UnitLearningBarGraph, 820);
  FillSection(ComprehensiveDevelopment, "MyPage_Ability4", ComprehensiveSectionName, ComprehensiveTable, ComprehensiveText);
  assessment->LineGraphView(ComprehensiveLineGraph);
  scroll->scrollTo(1);
}

void StudyReport::FillSection(AssessmentPartEnum part, const char* title, const Ref<Label>& name, const Ref<SceneObject>& table, const Ref<Label>& text) {
  assessment->AssessmentPart = part;
  name->text = GetTranslation(title);
  assessment->AssessmentTableView(table);
  text->text = assessment->GetAssessmentText();
  text->setShown(!text->text.empty());
}
