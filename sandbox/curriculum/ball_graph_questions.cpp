// Counting balls by colour: as many as lie there, or as many as the table tells.
#include "sandbox/sets/board_questions.h"

namespace {
constexpr int kColours = 5;
using Counts = std::array<int, kColours>;

List<VMSB::Piece> table(const Counts& counts) {
  List<VMSB::Piece> all;
  for (int colour = 0; colour < kColours; ++colour) {
    auto cell = record<VMSB::ObjGraph211>();
    cell->ColorType = colour;
    cell->NumText = std::to_string(counts[static_cast<std::size_t>(colour)]);
    all.push_back(cell);
  }
  return all;
}

// Mixed up on the mat, a little out of line.
List<VMSB::Piece> balls(const Counts& counts, Random& random) {
  constexpr int kColumns = 9;
  List<int> colours, places;
  for (int colour = 0; colour < kColours; ++colour) colours.insert(colours.end(), static_cast<std::size_t>(counts[static_cast<std::size_t>(colour)]), colour);
  for (int place = 0; place < 3 * kColumns; ++place) places.push_back(place);
  random.shuffle(places);
  List<VMSB::Piece> all;
  for (int i = 0; i < colours.count(); ++i) {
    auto ball = record<VMSB::ObjGraph211>();
    ball->ColorType = colours[i];
    ball->Pos = Vec2((places[i] % kColumns - 4) * 1.25 + random.between(-15, 15) * 0.01, 0.72 + (places[i] / kColumns - 1) * 0.93);
    all.push_back(ball);
  }
  return all;
}

List<BoardQuestion> write(const Category2MenuModel&, Random& random) {
  auto draw = [&](int most) {
    Counts counts{};
    for (int& count : counts) count = random.between(1, most);
    return counts;
  };
  auto count = [&](int most) {
    Counts counts = draw(most);
    List<VMSB::Piece> given = table({});
    for (const VMSB::Piece& ball : balls(counts, random)) given.push_back(ball);
    return BoardQuestion{"색깔마다 공이 몇 개인지 세어 보세요.", "How many balls are there of each colour?", given, table(counts), 0};
  };
  auto lay = [&](int most) {
    Counts counts = draw(most);
    List<VMSB::Piece> expected = table(counts);
    for (const VMSB::Piece& ball : balls(counts, random)) expected.push_back(ball);
    return BoardQuestion{"표를 보고 공을 놓아 보세요.", "Put in as many balls as the table shows.", table(counts), expected, 1};
  };
  return {count(3), lay(2), count(5), lay(3), count(5)};
}
const BoardQuestions questions{18, write};
}  // namespace
