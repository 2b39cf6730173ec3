// Two overlays of the study page: which lesson items of a chapter are passed, and the report of the chapter practised last.
#pragma once
#include "menu/study/study_assessment.h"

class StudySummary : public Component {
 public:
  Ref<StudyAssessment> assessment;
  Ref<SceneObject> SummaryPanel;
  Ref<Label> SummaryPanelSubjectText;
  List<Ref<SceneObject>> StudentStageIndicatorImages;  // levels 1 to 5
  Ref<SceneObject> SummaryTableParent, SummaryTableCellPrefab;
  FIELDS(StudySummary, assessment, SummaryPanel, SummaryPanelSubjectText, StudentStageIndicatorImages, SummaryTableParent, SummaryTableCellPrefab)
  ACTIONS(StudySummary, OnSummaryPanelButton, OnSummaryPanelCloseButton)

  void OnSummaryPanelButton();
  void OnSummaryPanelCloseButton() { SummaryPanel->hide(); }

 private:
  Routine ShowSummary();
  void AddRow(const std::string& item, double percent, int level);
  Ticket summary;
};

class StudyReport : public Component {
 public:
  Ref<StudyAssessment> assessment;
  Ref<SceneObject> AssessmentScrollCanvas;
  Ref<ScrollView> scroll;
  Ref<Label> ScrollCategory1Name, ScrollCategory2Name;
  Ref<Label> LearningActivitiesSectionName, UnitLearningSectionName, ComprehensiveSectionName;
  Ref<SceneObject> LearningActivitiesTable, UnitLearningTable, ComprehensiveTable;
  Ref<Label> LearningActivitiesText, UnitLearningText, ComprehensiveText;
  Ref<BarChart> UnitLearningBarGraph;
  Ref<LineChart> ComprehensiveLineGraph;
  FIELDS(StudyReport, assessment, AssessmentScrollCanvas, scroll, ScrollCategory1Name, ScrollCategory2Name, LearningActivitiesSectionName,
         UnitLearningSectionName, ComprehensiveSectionName, LearningActivitiesTable, UnitLearningTable, ComprehensiveTable, LearningActivitiesText,
         UnitLearningText, ComprehensiveText, UnitLearningBarGraph, ComprehensiveLineGraph)
  ACTIONS(StudyReport, OnAssessmentScrollView, OnAssessmentScrollBackButton)

  void OnAssessmentScrollView() { run(Open()); }
  void OnAssessmentScrollBackButton() { AssessmentScrollCanvas->hide(); }

 private:
  Routine Open();
  void FillSection(AssessmentPartEnum part, const char* title, const Ref<Label>& name, const Ref<SceneObject>& table, const Ref<Label>& text);
};
