/*
 * Builds one record for each question from the kit's identity and the given answer, and sends them
 * all in one request. Both ways of changing an answer go through SetStudyData(), which drops the
 * old record and appends the new one. The identity has to be set first, since it is copied into
 * each record as it is made.
 */
#include "net/study_data_kit.h"

#include <algorithm>

#include "net/network_data.h"
#include "net/with_loading.h"

void StudyDataKit::InitializeStudyDataKit(int userId, const MaybeText& category1, const MaybeText& category2, const MaybeText& category3) {
  userId_ = userId;
  category1_ = category1;
  category2_ = category2;
  category3_ = category3;
}

void StudyDataKit::InitializeStudyDataKit(List<StudyDataModel> existing) {
  // The list must not be empty. It is moved last, after everything is read through `first`, which
  // points into it.
  const StudyDataModel& first = existing[0];
  InitializeStudyDataKit(first.UserId, first.Category1, first.Category2, first.Category3);
  AnsTChoice = first.AnsTChoice;
  studyDataList = std::move(existing);
}

void StudyDataKit::SetUserId(int uid) {
  userId_ = uid;
  for (StudyDataModel& d : studyDataList) d.UserId = uid;
}

void StudyDataKit::SetStudyData(int questionNumber, int mark, const std::string& answer, int clearTime, AnswerModeEnum answerMode) {
  StudyDataModel d;
  d.UserId = userId_;
  d.Category1 = category1_;
  d.Category2 = category2_;
  d.Category3 = category3_;
  d.QuestionNumber = questionNumber;
  d.Score = mark;
  d.UserAnswer = answer;
  d.ClearTime = clearTime;
  d.UserAnswerType = static_cast<int>(answerMode);
  d.AnsTChoice = AnsTChoice;
  if (const StudyDataModel* old = GetOneStudyData(questionNumber)) studyDataList.erase(studyDataList.begin() + (old - studyDataList.data()));
  studyDataList.push_back(std::move(d));
}

// Rebuilds the record with the same answer, time and mode, so it also moves to the end of the
// list.
void StudyDataKit::MarkStudyData(int questionNumber, int mark) {
  if (const StudyDataModel* d = GetOneStudyData(questionNumber))
    SetStudyData(questionNumber, mark, std::string(d->UserAnswer), d->ClearTime, static_cast<AnswerModeEnum>(d->UserAnswerType));
}

// The pointer holds only until the list next changes: SetStudyData() and the sort in
// UploadStudyData() move the records.
const StudyDataModel* StudyDataKit::GetOneStudyData(int questionNumber) const {
  auto found = std::find_if(studyDataList.begin(), studyDataList.end(), [&](auto& d) { return d.QuestionNumber == questionNumber; });
  return found == studyDataList.end() ? nullptr : &*found;
}

AnswerModeEnum StudyDataKit::GetStudyDataAnswerMode(int questionNumber) const {
  const StudyDataModel* d = GetOneStudyData(questionNumber);
  return d ? static_cast<AnswerModeEnum>(d->UserAnswerType) : AnswerModeEnum::Keyboard;
}

int StudyDataKit::GetTotalClearTime() const {
  int sum = 0;
  for (const StudyDataModel& d : studyDataList) sum += d.ClearTime;
  return sum;
}

void StudyDataKit::UploadStudyData(std::function<void(const MaybeText&)> done) {
  std::stable_sort(studyDataList.begin(), studyDataList.end(), [](auto& a, auto& b) { return a.QuestionNumber < b.QuestionNumber; });
  // Every record gets the time of this upload, also one that was changed long before or sent
  // already.
  for (StudyDataModel& d : studyDataList) d.LastModifiedDate = Date::now();
  withLoading([&](auto answered) { NetworkData::UpdateStudyResultData(studyDataList, answered); }, std::move(done));
}
