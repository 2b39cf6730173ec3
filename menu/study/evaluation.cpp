// The assessment in words: a verdict by fixed limits, and what the teacher writes.
#include "app/localisation/lean_localization.h"
#include "menu/study/study_assessment.h"
#include "net/dialogs.h"
#include "net/network_data.h"
#include "net/reply.h"
#include "net/with_loading.h"

using enum AssessmentPartEnum;

std::string StudyAssessment::GetAssessmentText() const {
  if (AssessmentPart == LearningActivities) return GetTranslation(StudyFigures::LearningPhrase(LearningActivitiesDatas.value(StudyFigures::SUM)));
  if (AssessmentPart == UnitLearningAssessment) return GetTranslation(StudyFigures::UnitPhrase(UnitLearningDatas.value(StudyFigures::AVERAGE))) + "\n\n";
  return "";  // here the comment stands
}

// As long as it needs, for the view to scroll.
void StudyAssessment::Read(const std::string& text) {
  AssessmentText->text = text;
  SceneObject& words = AssessmentText->object();
  words.size.y = static_cast<float>(measure(text, textStyle(AssessmentText->font), words.size.x).y);
  TextScrollbar->scrollTo(1);
}

void StudyAssessment::AssessmentTextView() {
  AssessmentText->show();
  AssessmentInputField->hide();
  SaveButton->hide();
  Read(GetAssessmentText());
  comment.stop();
  if (AssessmentPart == ComprehensiveDevelopment) comment = run(FetchComment());
}

StudyCommentModel StudyAssessment::Comment() const {
  return {.UserId = page->NowStudent->Uid, .Category1 = page->NowCategory->Grade, .Category2 = "", .Category3 = "", .EvaluationKey = GetEvaluationCommentKey()};
}

Routine StudyAssessment::FetchComment() {
  StudyCommentModel of = Comment();
  Reply<MaybeText> reply;
  NetworkData::GetEvaluationComment(of.UserId, of.Category1, of.Category2, of.Category3, of.EvaluationKey, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  const auto written = fromJson<StudyCommentModel>(reply.value());
  // An empty field would invite to write over a comment that only didn't arrive.
  if (!written && reply.value() != ApiResultModel::NETWORK_RESULT_EMPTY) {
    showPhrase("MyPage_NetworkFail", "OK");
    co_return;
  }
  if (!written && page->IsStudent()) showPhrase("MyPage_NoComment", "OK");
  std::string text = written ? std::string(written->Comments) : "";
  bool writes = page->IsTeacher() || page->IsOwnTeacher();
  AssessmentInputField->setShown(writes);
  SaveButton->setShown(writes);
  AssessmentText->setShown(!writes);
  if (writes)
    AssessmentInputField->setText(text);
  else
    Read(text);
}

void StudyAssessment::OnSaveAssessmentText() { run(SaveComment()); }

Routine StudyAssessment::SaveComment() {
  StudyCommentModel written = Comment();
  written.Comments = AssessmentInputField->text();
  Reply<MaybeText> reply;
  NetworkData::AddEvaluationComment(written, reply.taker());
  co_await loadingUntil([=] { return reply.here(); });
  showPhrase(reply.value() == ApiResultModel::NETWORK_RESULT_FAIL ? "MyPage_SaveFail" : "MyPage_SaveOK", "OK");
}
