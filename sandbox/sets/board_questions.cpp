#include "sandbox/sets/board_questions.h"

#include <map>
#include <sstream>

#include "engine/base/error.h"
#include "engine/base/numbers.h"

namespace {
enum Board {  // VMIndex
  Cubes = 1,
  Dice,
  Cards,
  Rods,
  Dominoes,
  Pentominoes,
  PatternBlocks,
  MathBoard,
  Tangram,
  Solids,
  Ruler,
  Clock,
  DecimalDial,
  Weights,
  Ratios,
  Graph,
  Scale,
  BallGraph,
  Lengths,
  Ranges,
  FractionDial,
  Beakers,
  Circles,
  Averages,
  DecimalAreas,
  Nets,
  Formulas,
  Rounding,
  Words
};

// Of chapters whose questions all come from one board, by grade and chapter.
const std::map<std::string_view, Board> kChapters{{"10-9", Rods},  {"10-11", Dominoes}, {"11-8", Pentominoes}, {"1-1", Cards},    {"1-8", Tangram},
                                                  {"1-10", Clock}, {"2-6", Ruler},      {"2-7", BallGraph},    {"2-13", Lengths}, {"2-14", Clock},
                                                  {"2-16", Graph}, {"3-14", Circles},   {"3-17", Beakers},     {"3-18", Scale},   {"3-19", Graph},
                                                  {"4-7", Graph},  {"4-14", Graph},     {"5-1", Formulas},     {"5-11", Ranges},  {"5-17", DecimalAreas},
                                                  {"5-18", Nets},  {"5-19", Averages},  {"6-6", Graph}};

// Chapters with questions on a second board, behind those on the first.
const std::map<std::string_view, Board> kSecond{{"5-11", Rounding}};

constexpr const char* kItem = MenuKeys::MENUKEY_VMANIPULATION;

std::map<int, BoardQuestions::Write>& writers() {
  static std::map<int, BoardQuestions::Write> all;
  return all;
}
}  // namespace

static std::string keyOf(const Category2MenuModel& chapter) { return joined(chapter.Grade, "-", chapter.Chapter); }

BoardQuestions::BoardQuestions(int VMIndex, Write write) { writers()[VMIndex] = write; }

// The number rods serve a chapter that isn't told anywhere.
static int boardOf(const Category2MenuModel& chapter) {
  auto found = kChapters.find(keyOf(chapter));
  return found != kChapters.end() && writers().contains(found->second) ? found->second : Rods;
}

namespace {
struct Kind {
  int board;
  QuestionKinds::Write write;
};
std::map<std::string, Kind>& kinds() {
  static std::map<std::string, Kind> all;  // "rods missing"
  return all;
}

TestModel modelOf(int board, const BoardQuestion& q, const Category2MenuModel& chapter, const std::string& language) {
  TestModel m;
  m.CultureCode = language;
  m.Category1 = chapter.Grade;
  m.Category2 = chapter.Chapter;
  m.Category3 = kItem;
  m.TeacherId = -1;
  m.ImageUrl = language == "ko" ? q.ko : q.en;
  m.AnsTDraw = false;
  m.DateOfCreation = {};
  VMSB saved;
  saved.Type = board;
  saved.SubType = q.kind;
  saved.MboName = q.layout;
  saved.IsQus = true;
  saved.ObjectDatas = q.given;
  for (const VMSB::Piece& piece : q.given)  // the board for words shows the question itself
    if (auto words = std::dynamic_pointer_cast<VMSB::ObjTextOnly>(piece)) words->QuestionText = m.ImageUrl;
  m.Question = saved.text();
  saved.IsQus = false;
  saved.ObjectDatas = List<VMSB::Piece>(q.expected);  // a list also when nothing is expected
  m.Answer = saved.text();
  return m;
}
void add(List<TestModel>& set, TestModel question) {
  question.QuestionNumber = set.count() + 1;
  set.push_back(std::move(question));
}

// Those of a chapter's own set; none when it has none.
List<TestModel> ownSet(const Category2MenuModel& chapter, const std::string& language) {
  List<TestModel> set;
  std::istringstream lines{kChapterSets};
  bool here = false;
  for (std::string line; std::getline(lines, line);) {
    if (line.empty()) continue;
    if (line[0] != ' ') {
      here = line.substr(0, line.find(' ')) == keyOf(chapter);
      continue;
    }
    if (!here) continue;
    std::size_t board = line.find_first_not_of(' '), kind = line.find(' ', board) + 1, what = std::min(line.find(' ', kind), line.size());
    auto found = kinds().find(line.substr(board, what - board));
    if (found == kinds().end()) throw Error("no such question: ", line);
    add(set, modelOf(found->second.board, found->second.write(line.substr(std::min(what + 1, line.size()))), chapter, language));
  }
  return set;
}
}  // namespace

QuestionKinds::QuestionKinds(int VMIndex, const std::string& board, std::initializer_list<std::pair<const char*, Write>> all) {
  for (auto [kind, write] : all) kinds()[board + " " + kind] = {VMIndex, write};
}

List<int> numbersIn(std::string_view what) {
  List<int> all;
  for (std::size_t at = what.find_first_of("0123456789"); at < what.size();) {
    std::size_t end = std::min(what.find_first_not_of("0123456789", at), what.size());
    all.push_back(toInt(what.substr(at, end - at)));
    at = what.find_first_of("0123456789", end);
  }
  return all;
}

List<TestModel> toolSet(const Category2MenuModel& chapter, const std::string& item, const std::string& language) {
  if (item != kItem) return {};
  if (List<TestModel> own = ownSet(chapter, language); !own.empty()) return own;
  List<TestModel> set = boardSet(boardOf(chapter), chapter, language);
  if (auto second = kSecond.find(keyOf(chapter)); second != kSecond.end())
    for (TestModel& question : boardSet(second->second, chapter, language)) add(set, std::move(question));
  return set;
}

List<TestModel> boardSet(int board, const Category2MenuModel& chapter, const std::string& language) {
  List<TestModel> set;
  auto writer = writers().find(board);
  if (writer == writers().end()) return set;
  Random random(static_cast<std::uint64_t>(chapter.Id));
  for (const BoardQuestion& q : writer->second(chapter, random)) add(set, modelOf(board, q, chapter, language));
  return set;
}
