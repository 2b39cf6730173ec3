// Collects the study records of one activity, one for each question, and uploads them in one request at its end.
#pragma once
#include <functional>

#include "app/model/study.h"

class StudyDataKit {
 public:
  List<StudyDataModel> studyDataList;  // in the order of their last change; an upload sorts it by question number
  std::optional<bool> AnsTChoice;      // how all of them are answered: true for what the app marks, false for what a teacher does

  // The identity of the records: the user (-1 when nobody is signed in), the grade, the chapter and the lesson item's menu key.
  void InitializeStudyDataKit(int userId, const MaybeText& category1, const MaybeText& category2, const MaybeText& category3);
  // Goes on with earlier records, at least one, and takes their identity.
  void InitializeStudyDataKit(List<StudyDataModel> existingStudyData);
  void SetUserId(int uid);  // of every record, for a user who signs in at the end

  // One answer; replaces an earlier one to the same question. Marks: 10 right, 0 wrong, -1 waits for a teacher.
  void SetStudyData(int questionNumber, int mark, const std::string& answer, int clearTime, AnswerModeEnum answerMode);
  void SubmitStudyData(int questionNumber, const std::string& newAnswer, int newClearTime) {
    SetStudyData(questionNumber, -1, newAnswer, newClearTime, AnswerModeEnum::Keyboard);
  }
  void SubmitStudyData(AnswerModeEnum answerMode, int questionNumber, const std::string& newAnswer, int newClearTime) {
    SetStudyData(questionNumber, -1, newAnswer, newClearTime, answerMode);
  }
  void MarkStudyData(int questionNumber, int mark);  // a question without a record stays without

  const StudyDataModel* GetOneStudyData(int questionNumber) const;  // nullptr: never answered
  AnswerModeEnum GetStudyDataAnswerMode(int questionNumber) const;  // typed, when never answered
  int GetTotalClearTime() const;                                    // seconds
  // Shows the loading panel meanwhile. `done` is told "fail" unless the records are stored; they stay here in any case.
  void UploadStudyData(std::function<void(const MaybeText& result)> done);

 private:
  int userId_ = 0;
  MaybeText category1_, category2_, category3_;
};
