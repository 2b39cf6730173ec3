// The web service's records: defaults that other parts rely on.
#include <gtest/gtest.h>

#include "app/model/account.h"
#include "app/model/catalogue.h"
#include "app/model/study.h"

// The exact text fixes the order of the fields as well as their names, and shows that texts
// without a value travel as null while Token travels as an empty string.
TEST(Models, newOnesTravelWithTheirDefaults) {
  EXPECT_EQ(toJson(UserModel()),
            R"({"Uid":0,"UserType":0,"Email":null,"Password":null,"ConfirmPassword":null,"CombinedPhoneNumber":null,"PostCode":null,"Address":null,)"
            R"("InstitutionId":null,"UserLevel":0,"RegDate":"0001-01-01T00:00:00Z","StudyResult":null,"UserName":null,"Grade":0,"SmsSend":1,"EmailSend":1,)"
            R"("LastLoginTime":"0001-01-01T00:00:00Z","InvitedCode":null,"ParentName":null,"Country":null,"CountryCode":null,"DeviceInfo":null,)"
            R"("isSocialSignUp":0,"DeviceInfoModel":null,"Token":""})");
  // The default is the clock's time at construction, so only a plausible range can be expected.
  EXPECT_GT(TestModel().DateOfCreation, *Date::parse("2024-01-01"));
  EXPECT_LT(TestModel().DateOfCreation, *Date::parse("2200-01-01"));
  std::string test = toJson(Cate3TestResult());
  // Marks start at -1 because 0 is already the mark of a wrong answer.
  EXPECT_NE(test.find(R"("TestType":-1,"q1_1":-1,"q1_2":-1)"), test.npos);
  EXPECT_NE(test.find(R"("q3_10":-1,"Cate3GameTestID":0})"), test.npos);
}

TEST(Models, marksAreFoundByAttemptAndQuestion) {
  Cate3TestResult test;
  test.mark(2, 10) = 10;
  EXPECT_EQ(test.q2_10, 10);
  // Unchecked, attempt 1 with question 11 would give index 10, which is q2_1: the first mark of
  // the next attempt.
  EXPECT_THROW(test.mark(1, 11), Error);
}

TEST(Models, answerModesWithoutARecordDiffer) {
  // An absent choice counts as true in the records of students, but as false in questions.
  EXPECT_EQ(fromJson<UserGameDataWeb>("{}")->GetAnsType(), UserAnswerModeEnum::Multiple);
  EXPECT_EQ(fromJson<UserGameDataWeb>(R"({"AnsType":false})")->GetAnsType(), UserAnswerModeEnum::Extended);
  EXPECT_EQ(StudyDataSimple().GetAnsType(), UserAnswerModeEnum::Multiple);
  EXPECT_EQ(TestModel().GetUserAnsType(), UserAnswerModeEnum::Extended);
  EXPECT_EQ(TestModel().GetAnsType(), AnswerMode2Enum::WriteEquation);
}
