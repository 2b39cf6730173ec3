// What a lesson or test collects, and what of it reaches the service.
#include "net/study_data_kit.h"

#include <gtest/gtest.h>

#include "engine/base/options.h"
#include "engine/scene/world.h"
#include "engine/web/test_server.h"

// Checks that a kit keeps one record for each question and that an upload sends them sorted. The
// first test works on the list alone; the second changes a test server's answer and looks at what
// was sent. Both compare lists as one line of question and mark, such as "1:10 3:10 ", which shows
// order, marks and duplicates at once.
static std::string numbers(const List<StudyDataModel>& records) {
  std::string out;
  for (const StudyDataModel& r : records) out += std::to_string(r.QuestionNumber) + ":" + std::to_string(r.Score) + " ";
  return out;
}

TEST(StudyDataKit, keepsTheLastAnswerToEachQuestion) {
  StudyDataKit kit;
  kit.InitializeStudyDataKit(-1, "1", "2a", "game1");
  kit.SetStudyData(3, 0, "", 3, AnswerModeEnum::Keyboard);
  kit.SetStudyData(1, 10, "", 4, AnswerModeEnum::Keyboard);
  kit.SetStudyData(3, 10, "", 5, AnswerModeEnum::Keyboard);
  EXPECT_EQ(numbers(kit.studyDataList), "1:10 3:10 ");
  // 4 + 5: the 3 seconds of the replaced answer are gone.
  EXPECT_EQ(kit.GetTotalClearTime(), 9);

  kit.SubmitStudyData(AnswerModeEnum::Drawing, 2, "picture", 10);
  kit.MarkStudyData(2, 7);
  kit.MarkStudyData(8, 7);  // never answered
  EXPECT_EQ(numbers(kit.studyDataList), "1:10 3:10 2:7 ");
  EXPECT_EQ(kit.GetOneStudyData(2)->UserAnswer, "picture");
  EXPECT_EQ(kit.GetStudyDataAnswerMode(2), AnswerModeEnum::Drawing);
  EXPECT_EQ(kit.GetStudyDataAnswerMode(8), AnswerModeEnum::Keyboard);

  kit.SetUserId(42);
  kit.SubmitStudyData(4, "12", 1);
  for (const StudyDataModel& record : kit.studyDataList) EXPECT_EQ(record.UserId, 42);

  StudyDataKit next;
  next.InitializeStudyDataKit(kit.studyDataList);
  next.SetStudyData(5, 10, "", 1, AnswerModeEnum::Keyboard);
  // Question 5 is new here: its user and menu key come from the first of the records handed over.
  EXPECT_EQ(next.GetOneStudyData(5)->UserId, 42);
  EXPECT_EQ(next.GetOneStudyData(5)->Category3, "game1");
}

TEST(StudyDataKit, uploadsInTheOrderOfTheQuestionsAndSaysWhatCameOfIt) {
  std::string answer = "succeed";
  TestServer server([&](auto&, auto& reply) { reply.set_content(answer, "text/plain"); });
  setOption("server", server.url());
  StudyDataKit kit;
  for (int question : {5, 2, 9}) kit.SetStudyData(question, 10, "", 1, AnswerModeEnum::Keyboard);
  for (const char* said : {"succeed", "already", "fail", "error"}) {
    answer = said;
    std::string heard;
    kit.UploadStudyData([&](const MaybeText& result) { heard += result; });
    // Must come before the checks and the end of the round, as the callback writes to `heard`, a
    // local of this round.
    finishRequests();
    // Of the four, only "error" is turned into "fail"; "already" reaches the caller as it is.
    EXPECT_EQ(heard, answer == "error" ? "fail" : answer);
    auto sent = fromJson<List<StudyDataModel>>(MaybeText(server.last.body));
    ASSERT_TRUE(sent);
    EXPECT_EQ(numbers(*sent), "2:10 5:10 9:10 ");
    EXPECT_GT((*sent)[0].LastModifiedDate, Date());
    EXPECT_EQ(kit.studyDataList.count(), 3);
  }
  setOption("server", "");
  world().clear();
}
