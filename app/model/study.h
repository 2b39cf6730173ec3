// Records of learning: answered questions, comments, best scores and levels, as they travel to and from the web service.
// Category1 to Category3 name a lesson item: its grade, chapter and menu key.
#pragma once
#include "app/model/answer_modes.h"
#include "engine/data/json.h"

// One answered question.
struct StudyDataModel {
  int UserId = 0;  // -1 when nobody was signed in
  MaybeText Category1;
  MaybeText Category2;
  MaybeText Category3;
  int QuestionNumber = 0;          // counted from 1
  int UserAnswerType = 0;          // an AnswerModeEnum
  std::optional<bool> AnsTChoice;  // true: chosen among given answers; false: typed or drawn for a teacher to mark
  MaybeText UserAnswer;            // typed text, a drawing as Base64 PNG, or a sandbox board as JSON text
  int ClearTime = 0;               // whole seconds
  int Score = 0;                   // 10 right, 0 wrong, -1 waiting for a teacher's mark, or that mark
  Date LastModifiedDate;
  MODEL(StudyDataModel, UserId, Category1, Category2, Category3, QuestionNumber, UserAnswerType, AnsTChoice, UserAnswer, ClearTime, Score, LastModifiedDate)
};

// The same without the answer.
struct StudyDataSimple {
  int UserId = 0;
  MaybeText Category1;
  MaybeText Category2;
  MaybeText Category3;
  int QuestionNumber = 0;
  std::optional<bool> AnsTChoice;
  int ClearTime = 0;
  int Score = 0;
  Date LastModifiedDate;
  MODEL(StudyDataSimple, UserId, Category1, Category2, Category3, QuestionNumber, AnsTChoice, ClearTime, Score, LastModifiedDate)

  UserAnswerModeEnum GetAnsType() const { return AnsTChoice.value_or(true) ? UserAnswerModeEnum::Multiple : UserAnswerModeEnum::Extended; }
};

// A teacher's comment on one evaluation of a student.
struct StudyCommentModel {
  int UserId = 0;  // the student
  MaybeText Category1;
  MaybeText Category2;
  MaybeText Category3;
  MaybeText EvaluationKey;
  MaybeText Comments;
  MODEL(StudyCommentModel, UserId, Category1, Category2, Category3, EvaluationKey, Comments)
};

// How many users reach one band of average points.
struct EvalDistributionData {
  int PlayerCount = 0;
  int AvgPoint = 0;
  MODEL(EvalDistributionData, PlayerCount, AvgPoint)
};

#define TEST_MARKS                                                                                                                                        \
  q1_1, q1_2, q1_3, q1_4, q1_5, q1_6, q1_7, q1_8, q1_9, q1_10, q2_1, q2_2, q2_3, q2_4, q2_5, q2_6, q2_7, q2_8, q2_9, q2_10, q3_1, q3_2, q3_3, q3_4, q3_5, \
      q3_6, q3_7, q3_8, q3_9, q3_10

// The marks of one test of a chapter: questions 1 to 10 of up to three attempts, -1 for no mark yet.
struct Cate3TestResult {
  int Id = 0;
  int TestType = -1;  // 1 to 5, as in the menu keys "test1" to "test5"
#define MARK_(C, q) std::int8_t q = -1;
  EACH(MARK_, Cate3TestResult, TEST_MARKS)
#undef MARK_
  int Cate3GameTestID = 0;
  MODEL(Cate3TestResult, Id, TestType, TEST_MARKS, Cate3GameTestID)

  // The field q<attempt>_<question>, both counted from 1.
  std::int8_t& mark(int attempt, int question) {
#define MARK_(C, q) &C::q,
    static constexpr std::int8_t Cate3TestResult::* marks[] = {EACH(MARK_, Cate3TestResult, TEST_MARKS)};
#undef MARK_
    if (attempt < 1 || attempt > 3 || question < 1 || question > 10) throw Error("no mark for question ", question, " of attempt ", attempt);
    return this->*marks[(attempt - 1) * 10 + question - 1];
  }
};
#undef TEST_MARKS

// A user's best scores in one chapter, -1 for never played: GamePoint1 to 3 are the difficulties of its first lesson, 4 to 6 of its second.
struct Cate3GameTest {
  int ID = 0;  // 0 until the service has stored it
  int UserModelUid = 0;
  int Category2MenuModelId = 0;  // the chapter
  int StudyToolPoint = -1;       // the score in the maths tools
  int GamePoint1 = -1;
  int GamePoint2 = -1;
  int GamePoint3 = -1;
  int GamePoint4 = -1;
  int GamePoint5 = -1;
  int GamePoint6 = -1;
  std::optional<List<Cate3TestResult>> Cate3TestResults;
  MODEL(Cate3GameTest, ID, UserModelUid, Category2MenuModelId, StudyToolPoint, GamePoint1, GamePoint2, GamePoint3, GamePoint4, GamePoint5, GamePoint6,
        Cate3TestResults)
};

// A student's level record.
struct UserGameDataWeb {
  int Id = 0;  // 0 until the service has stored it
  int Level = 0;
  int CurrentLevelExp = 0;
  int StarPoint = 0;
  int UserModelUid = 0;
  std::int8_t UserLevel = 0;    // the learning level 1 to 5 that a teacher sets, not the Level of experience
  std::optional<bool> AnsType;  // true: answers are chosen; false: typed or drawn for a teacher to mark
  MODEL(UserGameDataWeb, Id, Level, CurrentLevelExp, StarPoint, UserModelUid, UserLevel, AnsType)

  // Where a new student starts.
  static UserGameDataWeb First(int user) { return {.Level = 1, .UserModelUid = user, .UserLevel = 5}; }
  UserAnswerModeEnum GetAnsType() const { return AnsType.value_or(true) ? UserAnswerModeEnum::Multiple : UserAnswerModeEnum::Extended; }
};
