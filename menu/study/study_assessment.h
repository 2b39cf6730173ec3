// How well a student does in a chapter: tables, charts and words, the teacher's comment, a summary, and all of it on one page as a report.
#pragma once
#include "engine/ui/charts.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scroll_view.h"
#include "menu/study/my_page_controller.h"
#include "menu/study/study_figures.h"

enum class AssessmentPartEnum {
  LearningActivities = 0,
  UnitLearningAssessment = 1,
  AbilityEvaluation = 2,
  ComprehensiveDevelopment = 3,
  DetailedDevelopment = 4
};
enum class AssessmentViewModeEnum { Table = 0, Graph = 1, Text = 2 };

class StudyAssessment : public Component {
 public:
  Ref<MyPageController> page;
  Ref<Dropdown> AssessmentPartDropdown;
  Ref<SceneObject> AssessmentTablePanel, AssessmentGraphPanel, AssessmentTextPanel;
  Ref<SceneObject> AssessmentTableContentParent, AssessmentTableCellPrefab;
  Ref<BarChart> BarGraph;
  Ref<LineChart> LineGraph;
  Ref<SceneObject> DistributionMapCanvas;
  Ref<LineChart> DistributionMapLineGraph;
  Ref<Label> AssessmentText;
  Ref<InputField> AssessmentInputField;
  Ref<SceneObject> SaveButton;
  Ref<ScrollView> TextScrollbar;
  FIELDS(StudyAssessment, page, AssessmentPartDropdown, AssessmentTablePanel, AssessmentGraphPanel, AssessmentTextPanel, AssessmentTableContentParent,
         AssessmentTableCellPrefab, BarGraph, LineGraph, DistributionMapCanvas, DistributionMapLineGraph, AssessmentText, AssessmentInputField, SaveButton,
         TextScrollbar)
  ACTIONS(StudyAssessment, OnAssessmentView, OnAssessmentPartChange, OnAssessmentPanelChange, OnDistributionMapBackButton, OnSaveAssessmentText)

  AssessmentPartEnum AssessmentPart = AssessmentPartEnum::LearningActivities;
  AssessmentViewModeEnum AssessmentViewMode = AssessmentViewModeEnum::Table;
  List<StudyDataSimple> StudyDatasCategory1, StudyDatas, NowAverageData;  // of the grade, of the chapter, and all players' averages of the chapter
  bool RecordsArrived = false;                                            // no: nothing may be read out of the empty lists
  CalculatedDatas LearningActivitiesDatas, UnitLearningDatas, UnitLearningDatasAverage, ComprehensiveDatas;

  void OnAssessmentView();
  // Fetches the records of the page's student and chapter; an answer that doesn't come is an empty list.
  Routine FetchAssessmentDatas();
  void CalculateAssessmentData();
  void OnAssessmentPartChange(int option);
  void OnAssessmentPanelChange();
  void AssessmentView();
  void AssessmentTableView(const Ref<SceneObject>& cellParent);
  void BarGraphView(const Ref<BarChart>& chart, float room);  // with many items it is higher, and what it lies in scrolls
  void LineGraphView(const Ref<LineChart>& graph);
  std::string GetAssessmentText() const;
  static std::string GetEvaluationCommentKey() { return "Comprehensive"; }
  void OnSaveAssessmentText();
  void OnDistributionMapBackButton() { DistributionMapCanvas->hide(); }

 private:
  struct DataAndFormat {
    const CalculatedDatas& datas;
    std::string format;
  };
  DataAndFormat GetNowViewDataAndFormat() const;
  Routine OpenAssessment();
  void StudentDetailToAssessmentView();
  void GraphView();
  Routine DistributionMapView(std::string group);
  void AssessmentTextView();
  void Read(const std::string& text);
  Routine FetchComment();
  Routine SaveComment();
  StudyCommentModel Comment() const;
  Ticket comment;
};
