// Questions in words: short stories with one number as their answer, which goes with the question for the teacher to see.
#include "engine/base/numbers.h"
#include "sandbox/sets/board_questions.h"

namespace {
struct Story {
  const char *ko, *en;
  char sign;
  int first, last, second, secondLast;  // what {0} and {1} may be
};
constexpr Story kStories[] = {
    {"사탕이 {0}개씩 {1}봉지 있어요. 모두 몇 개일까요?", "There are {1} bags with {0} sweets each. How many sweets are there?", '*', 12, 48, 3, 9},
    {"구슬 {0}개를 {1}명이 똑같이 나누면 한 명이 몇 개씩 가질까요?", "{1} friends share {0} marbles. How many does each of them get?", '/', 3, 12, 4, 9},
    {"책이 {0}쪽이에요. {1}쪽을 읽었어요. 몇 쪽 남았을까요?", "A book has {0} pages, and {1} are read. How many are left?", '-', 90, 180, 20, 80},
    {"하루에 {0} m씩 {1}일 걸어요. 모두 몇 m일까요?", "You walk {0} m a day. How many metres is that in {1} days?", '*', 110, 450, 4, 7},
};

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  List<BoardQuestion> all;
  for (const Story& story : kStories) {
    int first = random.between(story.first, story.last), second = random.between(story.second, story.secondLast);
    int answer = story.sign == '*' ? first * second : story.sign == '-' ? first - second : first;
    if (story.sign == '/') first *= second;  // it can be shared
    auto saved = record<VMSB::ObjTextOnly>();
    saved->AnswerExample = std::to_string(answer);
    all.push_back({formatted(story.ko, first, second), formatted(story.en, first, second), List<VMSB::Piece>{saved}, {}});
  }
  return all;
}
const BoardQuestions questions{29, write};
}  // namespace
