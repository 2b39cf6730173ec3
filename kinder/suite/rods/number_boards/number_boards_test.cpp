// The number boards: a touched number is copied to its own sum, and a light that was stopped waits for the next press.
#include "engine/ui/button.h"
#include "lesson/test_lesson.h"

namespace {
std::string textOf(const char* parent, const char* path) { return find(parent)->child(path)->get<Label>()->text; }
}  // namespace

TEST(NumberBoards, ANumberIsCopiedToItsSumAndTheLastSumsStay) {
  TestLesson lesson("SumBoard");
  lesson.play.tap("Numbers/First/4");
  lesson.play.tap("Numbers/Second/9");
  EXPECT_EQ(textOf("Sums", "AnswerOne/Text"), "4");
  EXPECT_EQ(textOf("Sums", "AnswerTwo/Text"), "9");
  lesson.play.tap("Keys/Next");
  EXPECT_EQ(textOf("Sums", "QusOneText"), "4 + 1 = ?");
  EXPECT_EQ(textOf("Sums", "AnswerOne/Text"), "?");
  for (int press = 2; press <= 20; ++press) lesson.play.tap("Keys/Next");
  EXPECT_EQ(textOf("Sums", "QusTwoText"), "8 + 2 = ?");
  EXPECT_EQ(textOf("Keys", "QuestionNo"), "Question No:   21");
}

TEST(NumberBoards, APressStopsTheLightAndTheNextOneReleasesIt) {
  TestLesson lesson("RunningLight");
  auto isLit = [](int number) { return find("Numbers")->child(number - 1)->get<Button>()->chosen; };
  lesson.play.until([&] { return isLit(10); });
  lesson.play.tap("Numbers/9");  // too late
  EXPECT_EQ(textOf("Board", "TextOne/Text"), "");
  lesson.play.tap("Numbers/10");
  EXPECT_EQ(textOf("Board", "TextOne/Text"), "10");
  lesson.play.seconds(3);
  EXPECT_TRUE(isLit(10));
  lesson.play.tap("Numbers/10");
  lesson.play.seconds(1);
  EXPECT_TRUE(isLit(8));
}
