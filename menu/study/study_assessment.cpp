#include "menu/study/study_assessment.h"

#include "app/localisation/lean_localization.h"
#include "engine/base/numbers.h"
#include "menu/row_list.h"
#include "menu/study/study_summary.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/with_loading.h"

COMPONENT(StudyAssessment)

using enum AssessmentPartEnum;
using View = AssessmentViewModeEnum;
using Records = std::optional<List<StudyDataSimple>>;

void StudyAssessment::OnAssessmentView() { run(OpenAssessment()); }

Routine StudyAssessment::OpenAssessment() {
  co_await FetchAssessmentDatas();
  if (!RecordsArrived) co_return showPhrase("NetworkError", "OK");
  StudentDetailToAssessmentView();
}

Routine StudyAssessment::FetchAssessmentDatas() {
  Ref<GameManager> app = GameManager::Instance();
  int student = page->NowStudent->Uid;
  Category2MenuModel chapter = *page->NowCategory;
  auto sorted = [&](const Records& records) {
    return StudyFigures::Sorted(records.value_or(List<StudyDataSimple>()), app->AllCategory2List, app->AllCategory3List);
  };
  Reply<Records> ofGrade, ofChapter, averages;
  NetworkData::GetStudyResultDataNoAnswer(student, chapter.Grade, ofGrade.taker());
  co_await loadingUntil([=] { return ofGrade.here(); });
  StudyDatasCategory1 = sorted(ofGrade.value());
  NetworkData::GetStudyResultDataNoAnswer(student, chapter.Grade, chapter.Chapter, ofChapter.taker());
  co_await loadingUntil([=] { return ofChapter.here(); });
  StudyDatas = sorted(ofChapter.value());
  NetworkData::GetStudyDataGlobalAverage(chapter.Grade, chapter.Chapter, averages.taker());
  co_await loadingUntil([=] { return averages.here(); });
  NowAverageData = averages.value().value_or(List<StudyDataSimple>());
  RecordsArrived = ofGrade.value() && ofChapter.value();
}

void StudyAssessment::CalculateAssessmentData() {
  std::string average = GetTranslation("MyPage_Average");
  LearningActivitiesDatas = StudyFigures::LearningActivities(StudyDatas, ItemName, GetTranslation("MyPage_Sum"));
  UnitLearningDatas = StudyFigures::UnitLearning(StudyDatas, ItemName, average);
  UnitLearningDatasAverage = StudyFigures::UnitLearningOfAll(NowAverageData, ItemName, average);
  ComprehensiveDatas = StudyFigures::Comprehensive(StudyDatasCategory1, ChapterName);
}

void StudyAssessment::StudentDetailToAssessmentView() {
  CalculateAssessmentData();
  AssessmentPartDropdown->options = {GetTranslation("MyPage_Ability1"), GetTranslation("MyPage_Ability2"), GetTranslation("MyPage_Ability4")};
  AssessmentPartDropdown->choose(0);
  OnAssessmentPartChange(0);
  get<StudySummary>()->OnSummaryPanelButton();
}

void StudyAssessment::OnAssessmentPartChange(int option) {
  AssessmentPart = option == 0 ? LearningActivities : option == 1 ? UnitLearningAssessment : ComprehensiveDevelopment;
  AssessmentViewMode = View::Table;
  AssessmentView();
}

void StudyAssessment::OnAssessmentPanelChange() {
  AssessmentViewMode = static_cast<View>((static_cast<int>(AssessmentViewMode) + 1) % 3);
  AssessmentView();
}

void StudyAssessment::AssessmentView() {
  page->SetCurrentPanel(page->AssessmentCanvas);
  AssessmentTablePanel->setShown(AssessmentViewMode == View::Table);
  AssessmentGraphPanel->setShown(AssessmentViewMode == View::Graph);
  AssessmentTextPanel->setShown(AssessmentViewMode == View::Text);
  if (AssessmentViewMode == View::Table) AssessmentTableView(AssessmentTableContentParent);
  if (AssessmentViewMode == View::Graph) GraphView();
  if (AssessmentViewMode == View::Text) AssessmentTextView();
}

StudyAssessment::DataAndFormat StudyAssessment::GetNowViewDataAndFormat() const {
  if (AssessmentPart == LearningActivities) return {LearningActivitiesDatas, GetTranslation("MyPage_MinuteFormat")};
  return {AssessmentPart == UnitLearningAssessment ? UnitLearningDatas : ComprehensiveDatas, "{0}%"};
}

void StudyAssessment::AssessmentTableView(const Ref<SceneObject>& cellParent) {
  auto [datas, format] = GetNowViewDataAndFormat();
  RowList rows{cellParent, AssessmentTableCellPrefab};
  rows.clear();
  for (auto& [key, data] : datas) {
    Ref<SceneObject> cell = rows.add();
    cell->name = key;
    RowList::write(cell, "Subject/Text", data.CategoryName);
    RowList::write(cell, "Value/Text", formatted(format, numberText(data.CalculatedValue, "0")));
  }
}

// --- Charts ---

void StudyAssessment::GraphView() {
  if (AssessmentPart == LearningActivities) return OnAssessmentPanelChange();  // minutes have no chart
  bool bars = AssessmentPart == UnitLearningAssessment;
  BarGraph->setShown(bars);
  LineGraph->setShown(!bars);
  if (bars)
    BarGraphView(BarGraph, BarGraph->object().parent()->fullSize().y);
  else
    LineGraphView(LineGraph);
}

void StudyAssessment::BarGraphView(const Ref<BarChart>& chart, float room) {
  auto whole = [](double value) { return roundEven(static_cast<float>(value)); };
  chart->show();
  chart->startBatch();
  chart->removeGroups();
  for (auto& [key, data] : GetNowViewDataAndFormat().datas) {
    chart->addGroup(data.CategoryName);
    chart->slide("Student", data.CategoryName, whole(data.CalculatedValue));
  }
  for (auto& [key, data] : UnitLearningDatasAverage) chart->slide("Average", data.CategoryName, whole(data.CalculatedValue));
  chart->object().size.y = std::max(room, chart->neededHeight());
  chart->barClicked.clear();
  chart->barClicked.add([this](std::string group) { run(DistributionMapView(group)); }, this);
  chart->endBatch();
}

void StudyAssessment::LineGraphView(const Ref<LineChart>& graph) {
  const CalculatedDatas& datas = GetNowViewDataAndFormat().datas;
  graph->show();
  graph->startBatch();
  graph->clear("Student");
  int x = 0;
  for (auto& [key, data] : datas) graph->addPoint("Student", ++x, data.CalculatedValue);
  graph->viewOrigin = 1;
  graph->viewSize = static_cast<float>(std::max(1, datas.count() - 1));
  graph->endBatch();
}

Routine StudyAssessment::DistributionMapView(std::string group) {
  std::string item = GameManager::Instance()->GetCategory3KeyByName(group);
  if (item.empty() || NowAverageData.empty()) co_return;
  Reply<std::optional<List<EvalDistributionData>>> reply;
  NetworkData::GetDistributionEvalDataList(NowAverageData[0].Category1, NowAverageData[0].Category2, item, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  if (!reply.value() || reply.value()->empty()) co_return;
  const List<EvalDistributionData>& bands = *reply.value();
  DistributionMapCanvas->show();
  DistributionMapLineGraph->startBatch();
  DistributionMapLineGraph->clear("Average");
  int most = 1;
  for (int i = 0; i < bands.count(); ++i) {
    int players = bands[static_cast<std::size_t>(i)].PlayerCount;
    most = std::max(most, players);
    DistributionMapLineGraph->addPoint("Average", 10 * i, players);
  }
  DistributionMapLineGraph->viewHeight = static_cast<float>(most);
  DistributionMapLineGraph->endBatch();
}
