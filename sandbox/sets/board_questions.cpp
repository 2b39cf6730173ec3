#include "sandbox/sets/board_questions.h"

#include <map>
#include <set>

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

// By grade and chapter.
const std::map<std::string_view, Board> kChapters{
    {"10-1", Dice},         {"10-2", Dice},         {"10-3", Rods},         {"10-4", Rods},      {"10-5", Rods},           {"10-6", Cards},
    {"10-7", Cubes},        {"10-8", Cubes},        {"10-9", Rods},         {"10-10", Rods},     {"10-11", Dominoes},      {"10-12", Dominoes},
    {"11-1", Dice},         {"11-2", Cards},        {"11-3", Rods},         {"11-4", Cards},     {"11-5", Rods},           {"11-6", Dice},
    {"11-7", Rods},         {"11-8", Pentominoes},  {"11-9", Rods},         {"11-10", Rods},     {"11-11", PatternBlocks}, {"11-12", Dominoes},
    {"1-1", Cards},         {"1-2", PatternBlocks}, {"1-3", Rods},          {"1-4", Rods},       {"1-5", Cards},           {"1-6", MathBoard},
    {"1-7", Cards},         {"1-8", Tangram},       {"1-9", Rods},          {"1-10", Clock},     {"1-11", PatternBlocks},  {"1-12", Rods},
    {"2-1", Cards},         {"2-2", MathBoard},     {"2-3", Cards},         {"2-4", Cards},      {"2-5", Cards},           {"2-6", Ruler},
    {"2-7", BallGraph},     {"2-8", Rods},          {"2-9", Cards},         {"2-10", MathBoard}, {"2-11", MathBoard},      {"2-12", MathBoard},
    {"2-13", Lengths},      {"2-14", Clock},        {"2-15", Cards},        {"2-16", Graph},     {"2-17", PatternBlocks},  {"3-1", Cards},
    {"3-2", Cards},         {"3-3", MathBoard},     {"3-4", Rods},          {"3-5", MathBoard},  {"3-6", Lengths},         {"3-7", Clock},
    {"3-8", FractionDial},  {"3-9", DecimalDial},   {"3-10", Cards},        {"3-11", Cards},     {"3-12", Words},          {"3-13", Rods},
    {"3-14", Circles},      {"3-15", FractionDial}, {"3-16", FractionDial}, {"3-17", Beakers},   {"3-18", Scale},          {"3-19", Graph},
    {"4-1", Cards},         {"4-2", MathBoard},     {"4-3", Formulas},      {"4-4", Formulas},   {"4-5", Formulas},        {"4-6", Pentominoes},
    {"4-7", Graph},         {"4-8", MathBoard},     {"4-9", FractionDial},  {"4-10", MathBoard}, {"4-11", DecimalDial},    {"4-12", MathBoard},
    {"4-13", MathBoard},    {"4-14", Graph},        {"4-15", Tangram},      {"5-1", Formulas},   {"5-2", Formulas},        {"5-3", Formulas},
    {"5-4", FractionDial},  {"5-5", FractionDial},  {"5-6", FractionDial},  {"5-6a", Solids},    {"5-6b", MathBoard},      {"5-6c", MathBoard},
    {"5-6d", MathBoard},    {"5-11", Ranges},       {"5-13", Formulas},     {"5-14", Formulas},  {"5-15", Tangram},        {"5-16", Pentominoes},
    {"5-17", DecimalAreas}, {"5-18", Nets},         {"5-19", Averages},     {"5-20", Cards},     {"6-1", Formulas},        {"6-4", DecimalDial},
    {"6-5", Ratios},        {"6-6", Graph},         {"6-7", Ratios},        {"6-8", Ratios},     {"6-14", Ratios},         {"6-21", Ratios},
};

// Chapters with questions on a second board, behind those on the first.
const std::map<std::string_view, Board> kSecond{{"5-11", Rounding}};

constexpr const char* kItem = "v.manipulation";

std::map<int, BoardQuestions::Write>& writers() {
  static std::map<int, BoardQuestions::Write> all;
  return all;
}
}  // namespace

static std::string keyOf(const Category2MenuModel& chapter) { return say(chapter.Grade, "-", chapter.Chapter); }

BoardQuestions::BoardQuestions(int VMIndex, Write write) { writers()[VMIndex] = write; }

int boardOf(const Category2MenuModel& chapter) {
  auto found = kChapters.find(keyOf(chapter));
  return found != kChapters.end() && writers().contains(found->second) ? found->second : Rods;
}

List<TestModel> toolSet(const Category2MenuModel& chapter, const std::string& item, const std::string& language) {
  if (item != kItem) return {};
  List<TestModel> set = boardSet(boardOf(chapter), chapter, language);
  if (auto second = kSecond.find(keyOf(chapter)); second != kSecond.end()) {
    for (TestModel& question : boardSet(second->second, chapter, language)) {
      question.QuestionNumber = set.count() + 1;
      set.push_back(std::move(question));
    }
  }
  return set;
}

List<TestModel> boardSet(int board, const Category2MenuModel& chapter, const std::string& language) {
  List<TestModel> set;
  auto writer = writers().find(board);
  if (writer == writers().end()) return set;
  Random random(static_cast<std::uint64_t>(chapter.Id));
  for (const BoardQuestion& q : writer->second(chapter, random)) {
    TestModel m;
    m.CultureCode = language;
    m.Category1 = chapter.Grade;
    m.Category2 = chapter.Chapter;
    m.Category3 = kItem;
    m.TeacherId = -1;
    m.QuestionNumber = set.count() + 1;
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
    set.push_back(m);
  }
  return set;
}
