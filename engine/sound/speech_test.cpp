/*
 * Tests the road from a written text to sound: child processes, the wording of sums, Korean
 * pronunciation and the speech service. The Process tests and one of the Speech tests run real
 * programs, which waitForAll drives until none is left. The count of processes is shared by all
 * tests, so each must end or drop its own. The wording tests are tables of what is written and
 * what is to be said.
 */
#include "engine/sound/speech.h"

#include <gtest/gtest.h>
#include <poll.h>

#include <cmath>

#include "engine/platform/process.h"
#include "engine/sound/clip.h"
#include "engine/sound/fake_speech.h"
#include "engine/sound/spoken_text.h"

namespace {
// Real programs take real time.
void waitForAll() {
  // A program that doesn't end by itself would keep this waiting for good.
  while (processesUnderWay() > 0) {
    pollProcesses();
    // With nothing to watch, this is a pause of a millisecond, which keeps the loop from spinning.
    poll(nullptr, 0, 1);
  }
}

TEST(Process, TakesInputAndGivesOutputOfAnySize) {
  std::string much(3'000'000, 'x');  // more than any pipe holds
  // cat writes while it still reads. Whoever fed it everything before reading anything would wait
  // for cat while cat waits for them.
  Process cat({"cat"}, much);
  EXPECT_EQ(processesUnderWay(), 1);
  waitForAll();
  EXPECT_TRUE(cat.succeeded());
  // Compared outside of EXPECT_EQ, so that a failure doesn't try to print millions of letters.
  EXPECT_TRUE(cat.output == much);
}

TEST(Process, ArgumentsAreNoShellText) {
  Process echo({"echo", "$HOME; `id` 'x'"});
  waitForAll();
  // A shell would have put in the home folder and run id. Here the argument arrives letter for
  // letter, and echo adds the line break.
  EXPECT_EQ(echo.output, "$HOME; `id` 'x'\n");
}

TEST(Process, FailuresAreTold) {
  // Three ways to fail: a program that can't be found, one that ends with an error code, and one
  // killed by a signal.
  for (std::vector<std::string> command : {std::vector<std::string>{"no-such-program-here"}, {"false"}, {"sh", "-c", "kill -9 $$"}}) {
    SCOPED_TRACE(command[0]);
    // Writing to a program that has gone raises SIGPIPE, which by default would end the whole
    // test.
    Process process(command, std::string(1'000'000, 'x'));  // which it never reads
    waitForAll();
    EXPECT_FALSE(process.isRunning());
    EXPECT_FALSE(process.succeeded());
  }
}

TEST(Process, DroppedOnesEndAndLeaveNothingBehind) {
  auto sleeper = std::make_unique<Process>(std::vector<std::string>{"sleep", "1000"});
  EXPECT_TRUE(sleeper->isRunning());
  sleeper.reset();
  EXPECT_EQ(processesUnderWay(), 0);
  // A child still running would give 0 here, and an ended one not yet waited for would give its
  // number.
  EXPECT_EQ(waitpid(-1, nullptr, WNOHANG), -1);  // no child, not even a dead one
  EXPECT_EQ(errno, ECHILD);
}

TEST(SpokenText, SaysItAsATeacherWould) {
  // The rows also hold the doubtful cases: an x within a word, a time of day beside a ratio, a
  // hyphen beside a minus, and brackets around a mere word.
  struct {
    const char *written, *korean, *english;
  } cases[] = {
      {"3 + 5 = 8", "삼 더하기 오는 팔", "3 plus 5 equals 8"},
      {"9－3＝?", "구 빼기 삼은 ?", "9 minus 3 equals what?"},
      {"4×6=□", "사 곱하기 육은 네모", "4 times 6 equals blank"},
      {"12 ÷ (7-3) =", "십이 나누기 괄호 열고 칠 빼기 삼 괄호 닫고는", "12 divided by open bracket 7 minus 3 close bracket equals"},
      {"(25 + 57) × 2 (both)", "괄호 열고 이십오 더하기 오십칠 괄호 닫고 곱하기 이 both", "open bracket 25 plus 57 close bracket times 2 both"},
      {"1 4/6", "일과 육분의 사", "1 and 4 over 6"},
      {"3/4 = □/12", "사분의 삼은 십이분의 네모", "3 over 4 equals blank over 12"},
      {"3 : 5 = 9 : □", "삼 대 오는 구 대 네모", "3 to 5 equals 9 to blank"},
      {"□ cm, 3:05", "네모 센티미터, 삼:영오", "blank centimeters, 3:05"},
      {"3 x 5, box 2", "삼 곱하기 오, box 이", "3 times 5, box 2"},
      {"7 < 10", "칠은 십보다 작습니다", "7 is less than 10"},
      {"2 + 6 > 5 cm.", "이 더하기 육은 오 센티미터보다 큽니다.", "2 plus 6 is greater than 5 centimeters."},
      {"<b>1/2</b> + 0.25", "이분의 일 더하기 영점이오", "1 over 2 plus 0.25"},
      {"two-digit, -5", "two-digit, 마이너스 오", "two-digit, minus 5"},
      {"1 kg, 30%", "일 킬로그램, 삼십 퍼센트", "1 kilogram, 30 percent"},
  };
  for (auto& [written, korean, english] : cases) {
    EXPECT_EQ(spokenText(written, "ko"), korean);
    EXPECT_EQ(spokenText(written, "en"), english);
  }
  // Counted things take the native Korean numbers, and 20 has a form of its own that 21 doesn't
  // share.
  EXPECT_EQ(spokenText("사과 3개와 20명, 21 마리", "ko"), "사과 세 개와 스무 명, 스물한 마리");
  EXPECT_EQ(spokenText("몇 cm일까요? 윗옷 3벌과 끈 2도막", "ko"), "몇 센티미터일까요? 윗옷 세 벌과 끈 두 도막");
  EXPECT_EQ(spokenText("How many cm long is it?", "en"), "How many centimeters long is it?");
  // Hours are counted natively but minutes are not, 개월 only begins like 개, June drops a consonant,
  // and 120 is beyond the native numbers.
  EXPECT_EQ(spokenText("3시 30분, 5개월, 6월 10일, 120개", "ko"), "세 시 삼십분, 오개월, 유월 십일, 백이십개");
  EXPECT_EQ(spokenText("<, > 중에서 고르세요", "ko"), "작다, 크다 중에서 고르세요");
}

TEST(SpokenText, AKoreanConsonantGoesOverToTheVowelBehindIt) {
  // The last row has no syllable that begins with a vowel, so it must come back unchanged.
  for (auto [written, sounds] : {std::pair("맞았어요!", "마잤어요!"),
                                 {"공을 잡아 받았어요", "공을 자바 바닸어요"},
                                 {"굳이 먹이를", "굳이 머기를"},
                                 {"여덟 개, 여덟이", "여덜 개, 여덜비"},
                                 {"이십육에서", "이심뉴게서"},
                                 {"윗옷을 맞혀요", "위도들 마처요"},
                                 {"몇 개일까요? 3", "몇 개일까요? 3"}})
    EXPECT_EQ(koreanAsItSounds(written), sounds);
}

TEST(SpokenText, KoreanNumbers) {
  struct {
    const char *digits, *said;
  } cases[] = {{"0", "영"},         {"10", "십"},         {"11", "십일"},       {"100", "백"},         {"305", "삼백오"},          {"1234", "천이백삼십사"},
               {"10000", "만"},     {"21000", "이만 천"}, {"110000", "십일만"}, {"100000000", "일억"}, {"100010000", "일억 일만"}, {"007", "영영칠"},
               {"3.05", "삼점영오"}};
  for (auto& [digits, said] : cases) EXPECT_EQ(koreanNumber(digits), said) << digits;
}

// Needs espeak-ng for the Korean and either program for the English.
TEST(Speech, TheProgramSpeaksBothLanguages) {
  for (auto& [voice, text] : {std::pair{"Seoyeon", "공은 모두 몇 개일까요? 3 + 5 = 8"}, std::pair{"Kendra", "How many balls are there?"}}) {
    SCOPED_TRACE(voice);
    std::unique_ptr<Speech> speech = speechService().speak(text, voice);
    waitForAll();
    ASSERT_TRUE(speech->isReady());
    std::optional<std::string> bytes = speech->samples();
    ASSERT_TRUE(bytes);
    // Two bytes a sample, 16000 samples a second.
    double seconds = static_cast<double>(bytes->size()) / 2 / 16000;
    EXPECT_GT(seconds, 1);
    EXPECT_LT(seconds, 8);
    float peak = 0;
    std::size_t silent = 0;  // at its start
    for (float sample : samplesFrom16Bit(*bytes)) {
      // Counts until the first sample of 0.005 or more has been met; peak doesn't fall again, so
      // later pauses don't count.
      if (peak < 0.005f) ++silent;
      peak = std::max(peak, std::abs(sample));
    }
    EXPECT_GT(peak, 0.05);
    EXPECT_LT(peak, 0.23);  // played four times as loud
    EXPECT_LT(silent / 16000.0, 0.08);
  }
  EXPECT_THROW(speechService().speak("x", "Nobody"), Error);
}

TEST(Speech, FakeStandsIn) {
  FakeSpeech::Talk& talk = FakeSpeech::use();
  talk.ready = false;
  std::unique_ptr<Speech> speech = speechService().speak("Hello", "Kendra");
  EXPECT_FALSE(speech->isReady());
  talk.ready = true;
  // One second of sound: 16000 samples of two bytes.
  EXPECT_EQ(speech->samples()->size(), 32000u);
  talk.fails = true;
  EXPECT_FALSE(speech->samples());
  EXPECT_EQ(talk.texts, List<std::string>{"Hello"});
  // The service is shared by the whole program, so the fake has to be taken out again.
  setSpeechService({});
}
}  // namespace
