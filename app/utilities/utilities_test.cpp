// Texts, numbers and times as the app helps itself with them.
#include <gtest/gtest.h>

#include "app/utilities/date_time_util.h"
#include "app/utilities/extensions.h"
#include "app/utilities/math_util.h"
#include "app/utilities/parse_util.h"
#include "app/utilities/string_util.h"

// In "@@x@y-z.k" the first two "@" have no sign of a name before them and are passed over; the
// third has x before it and "y-z.k" behind it, which is enough.
TEST(StringUtil, FindsAddressesHoweverLongTheText) {
  for (const char* good : {"mina@school.kr", "write to mina.kim+a@mail.example.co.kr!", "a@b.c", "@@x@y-z.k"})
    EXPECT_TRUE(StringUtil::IsValidEmail(good)) << good;
  for (const char* bad :
       {"", "mina", "mina@school", "@school.kr", "mina@-school.kr", "mina@school-.kr", "mina@.kr", "mina@school.", "mina @school.kr", "미나@school."})
    EXPECT_FALSE(StringUtil::IsValidEmail(bad)) << bad;
  // Four million letters around one "@" with no dot: a search that began anew at each letter would
  // hardly come to an end.
  EXPECT_FALSE(StringUtil::IsValidEmail(std::string(2'000'000, 'a') + "@" + std::string(2'000'000, 'b')));
}

TEST(StringUtil, SplitsAndChecksTexts) {
  EXPECT_EQ(StringUtil::SplitString("a..b"), (List<std::string>{"a", "", "b"}));
  EXPECT_EQ(StringUtil::SplitString(""), List<std::string>(5));
  // The "x" becomes 0 and keeps its place, so 5 stays third.
  EXPECT_EQ(StringUtil::SplitStringToIntArray("3_x_5"), (List<int>{3, 0, 5}));
  EXPECT_EQ(StringUtil::GetNormalizedString(" A\tb\n C"), "abc");
  std::string why;
  // Three Korean letters are 9 bytes but 3 units; the two below are 6 bytes and fail, which a
  // count of bytes would let through.
  EXPECT_TRUE(StringUtil::IsPasswordValid("가나다", why) && why.empty());
  EXPECT_FALSE(StringUtil::IsPasswordValid("가나", why));
  EXPECT_EQ(why, "비밀번호는 3자 이상 입력하세요 (Password should be more than 3 charactors)");
  EXPECT_FALSE(StringUtil::IsPasswordValid("", why));
  EXPECT_EQ(why, "비밀번호는 공백이 허용되지 않습니다 (Password should not be empty)");
}

TEST(Utilities, Numbers) {
  EXPECT_EQ(ParseUtil::ParseStringToInt(" 42 "), 42);
  EXPECT_EQ(ParseUtil::ParseStringToInt("4.2"), 0);
  // Too large for a 32-bit int, so the default comes back.
  EXPECT_EQ(ParseUtil::ParseStringToInt("12345678901", 7), 7);
  EXPECT_EQ(ParseUtil::TryParseStringToFloat("0.25", 1), 0.25f);
  EXPECT_EQ(ParseUtil::TryParseStringToFloat("x", 1), 1);
  // 7.5 / 5 is 1.5 and goes up to the even 2; 12.5 / 5 is 2.5 and goes down to 2. Both give 10.
  EXPECT_EQ(MathUtil::ModN(7.5f, 5), 10);
  EXPECT_EQ(MathUtil::ModN(12.5f, 5), 10);
  EXPECT_FLOAT_EQ(MathUtil::RoundPointN(0.125f, 2), 0.12f);
  EXPECT_EQ(MathUtil::GetMiddleValueIn3(3, 1, 2), 2);
  SceneObject centre;
  struct {
    Vec2 at;
    float angle;
  } places[] = {{{0, 1}, 0}, {{-1, 0}, 90}, {{0, -1}, 180}, {{1, 0}, 270}};
  // To the left GetAngle gives 180, less 90 is 90; straight down it gives -90, which becomes 270
  // and then 180.
  for (auto& p : places) EXPECT_NEAR(AngleUtil::GetCounterclockwiseAngle(&centre, p.at), p.angle, 1e-4);
  // A sample of all four is just a new order, so sorting gives a known list whatever chance did.
  List<int> sample = Extensions::SampleList(List<int>{1, 2, 3, 4}, 4);
  EXPECT_EQ(DataUtil::BubbleSort(sample), (List<int>{1, 2, 3, 4}));
}

TEST(Utilities, KoreaIsNineHoursAhead) {
  EXPECT_EQ(DateTimeUtil::ConvertUtcToKoreaTime("2024-02-29T18:30:05Z"), "2024-03-01 T 03-30-05");
  EXPECT_EQ(DateTimeUtil::ConvertUtcToKoreaTime("soon"), "");
  Date now = Date::now();
  EXPECT_EQ(DateTimeUtil::ConvertLocalTimeToUTC(DateTimeUtil::ConvertUTCTimeToLocalTime(now)), now);
}
