// Silhouettes of pentominoes, drawn with a letter for each piece.
#include <array>

#include "app/pictures/puzzle_pieces.h"
#include "engine/base/error.h"
#include "engine/base/numbers.h"
#include "sandbox/tools/silhouette_questions.h"

namespace {
using Cell = std::array<int, 2>;  // row, column
// The board is 8 rows by 10 columns. The twelve kinds are looked up by number, 0 to 11.
constexpr int kRows = 8, kColumns = 10, kPieces = 12;

// The piece that covers these cells, turned and mirrored as it must be.
VMSB::ObjPe pieceOn(List<Cell> cells) {
  // Cells and squares are compared as lists, so both are sorted by row, then column. There must be
  // at least one cell, because the first one serves as the anchor below.
  std::sort(cells.begin(), cells.end());
  for (int kind = 0; kind < kPieces; ++kind) {
    // Each kind is tried plain before mirrored, and in rising turns. The first fit wins, so a
    // piece that looks the same after a turn gets the smaller one.
    for (bool mirrored : {false, true}) {
      for (int turn = 0; turn < 360; turn += 90) {
        List<Cell> squares;
        for (Vec2 square : PuzzlePiece::named(joined("Tetro", kind))->squares) {
          Vec2 at = turned(square / PuzzlePiece::kSquare, turn);
          // Rows count downwards while y points up, hence the minus. Mirroring comes after the
          // turn, and rounding removes the small errors of turning so that whole numbers can be
          // compared exactly.
          squares.push_back({-static_cast<int>(std::lround(at.y)), static_cast<int>(std::lround(mirrored ? -at.x : at.x))});
        }
        std::sort(squares.begin(), squares.end());
        // The shift that lays the first square on the first cell. Shifting keeps the sorted order,
        // so the lists can be compared at once. The same shift is stored as the piece's place:
        // first cell (2, 4) and first square (-1, 0) give row 3, column 4.
        int row = cells[0][0] - squares[0][0], column = cells[0][1] - squares[0][1];
        for (Cell& square : squares) square = {square[0] + row, square[1] + column};
        if (squares != cells) continue;
        VMSB::ObjPe piece = *record<VMSB::ObjPe>({row, column}, joined("Tetro", kind));
        piece.RotateY = mirrored ? 180 : 0;
        piece.RotateZ = static_cast<float>(turn);
        return piece;
      }
    }
  }
  throw Error("no pentomino has these cells");
}

// In the middle of the board.
BoardQuestion figure(const char* ko, const char* en, const List<std::string_view>& rows) {
  std::size_t width = 0;
  for (std::string_view row : rows) width = std::max(width, row.size());
  // Halves are cut to whole cells: a figure of 6 rows and 7 columns starts at row 1, column 1,
  // with the spare column on its right.
  int top = (kRows - rows.count()) / 2, left = (kColumns - static_cast<int>(width)) / 2;
  List<VMSB::ObjPe> pieces;
  // A letter only groups cells and does not name a kind; the kind is found from the shape.
  for (char letter = 'A'; letter <= 'L'; ++letter) {
    List<Cell> cells;
    for (int row = 0; row < rows.count(); ++row)
      for (std::size_t column = 0; column < rows[row].size(); ++column)
        if (rows[row][column] == letter) cells.push_back({top + row, left + static_cast<int>(column)});
    if (!cells.empty()) pieces.push_back(pieceOn(cells));
  }
  return silhouette(joined(ko, " 모양을 덮어 보세요."), joined("Cover the ", en, "."), pieces);
}

// The list is built once, at the first call. A letter whose cells form no piece therefore throws
// here, not when the program starts.
List<BoardQuestion> write(const Category2MenuModel& chapter, Random&) {
  // The first ones need no turning.
  static const List<BoardQuestion> all{figure("꽃", "flower", {" A ", "AAA", " A "}),
                                       figure("집", "house", {" B ", "BBB", "ABA", "AAA"}),
                                       figure("토끼", "rabbit", {"A A", "AAA", " B ", "BBB", " B "}),
                                       figure("막대 사탕", "lollipop", {"BBA", "BBA", "BAA", " A "}),
                                       figure("신발", "shoe", {"AA  ", "BAAA", "BBBB"}),
                                       figure("스탠드", "lamp", {" AAA ", "BBBAA", "  B  ", "  B  ", "CCCCC"}),
                                       figure("기린", "giraffe", {"AA   ", "A    ", "AABBB", "CCCB ", "C  B ", "C    "}),
                                       figure("고양이", "cat", {"A   B", "ACBBB", "ACCCB", "AACDD", " DDD "}),
                                       figure("배", "boat", {"   A   ", "   AA  ", "   BAA ", "   B   ", "CCBBBDD", " CCCDDD"}),
                                       figure("버섯", "mushroom", {"  AAA  ", " BBCAA ", "BBBCCCC", "   D   ", "   D   ", "  DDD  "}),
                                       figure("게", "crab", {" AA BB ", "CCAAABB", "CCDDDDB", " CEEED ", "  E E  "}),
                                       figure("나무", "tree", {"   A   ", "  BAA  ", " BBBAA ", "  BCC  ", " CCCDD ", "EEEEDDD", "   E   "}),
                                       figure("물고기", "fish", {"  AAB  C", " DDABBBC", "DDEABFFC", " DEAFFFC", "  EEE  C"})};
  return byGrade(all, chapter);
}
const BoardQuestions questions{6, write};
}  // namespace
