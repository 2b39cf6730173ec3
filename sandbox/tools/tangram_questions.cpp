// Silhouettes of the tangram's pieces, the last ones of all seven.
#include "app/pictures/puzzle_pieces.h"
#include "sandbox/tools/silhouette_questions.h"

namespace {
struct Tan {
  int block;  // "TanBlock3"
  int x, y;   // cells from the middle of the board
  int turn;
  bool mirrored = false;
};
struct Figure {
  const char *ko, *en;
  List<Tan> tans;
};

List<BoardQuestion> write(const Category2MenuModel& chapter, Random&) {
  static const List<Figure> figures{
      {"리본", "ribbon", {{2, -2, 0, 270}, {4, 0, 0, 0}, {5, 2, 0, 90}}},
      {"물고기", "fish", {{2, -1, 0, 90}, {5, 1, 0, 270}, {3, 3, 0, 90}}},
      {"집", "house", {{1, -1, -1, 0}, {2, -1, 0, 90}, {5, 1, 0, 270}, {3, 1, -2, 0}, {6, 2, -1, 90}}},
      {"로켓", "rocket", {{2, -1, -1, 0}, {5, 0, 0, 90}, {7, -1, 1, 90, true}, {3, 0, 2, 270}, {1, 2, -1, 0}}},
      {"배", "boat", {{2, -1, 0, 0}, {7, 1, -2, 0, true}, {5, 0, 1, 90}, {3, 2, -1, 180}}},
      {"고양이", "cat", {{2, -1, 0, 270}, {5, 0, -1, 0}, {1, 0, 0, 180}, {7, 2, -1, 90}, {3, 2, 1, 90}}},
      {"나무", "tree", {{2, 0, 0, 0}, {5, 0, 2, 0}, {1, 0, -2, 0}, {3, 0, -1, 180}, {6, 1, -2, 90}}},
      {"화살표", "arrow", {{1, -2, 0, 0}, {2, -1, 0, 180}, {3, 0, -1, 0}, {6, 1, 0, 90}, {5, 2, 0, 270}}},
      {"하트", "heart", {{2, -2, 1, 90}, {4, 0, -1, 0}, {5, 0, 1, 270}, {3, 1, 0, 90}, {7, 2, 1, 0, true}, {6, 1, 2, 0}, {1, 2, 0, 270}}},
      {"사탕", "candy", {{2, -3, 0, 270}, {1, -1, -1, 180}, {7, -1, 0, 0}, {3, 0, 1, 0}, {6, 0, -1, 270}, {4, 1, 0, 0}, {5, 3, 0, 90}}},
      {"돛단배", "sailing boat", {{2, -2, -1, 180}, {5, 0, -1, 0}, {1, -1, 1, 90}, {4, 1, 0, 0}, {3, 0, 1, 270}, {6, 2, -1, 180}, {7, 2, -1, 0}}},
      {"여우", "fox", {{4, -1, -1, 0}, {2, -1, 1, 270}, {7, 0, -2, 0}, {3, 0, 0, 90}, {6, 0, 2, 180}, {1, 1, 0, 0}, {5, 1, 1, 90}}},
      {"정사각형", "square", {{2, -1, 0, 270}, {5, 0, -1, 0}, {7, 0, 1, 0, true}, {3, 0, 1, 180}, {4, 1, 0, 0}, {1, 1, 1, 180}, {6, 2, -1, 90}}},
      {"삼각형", "triangle", {{2, -2, -1, 0}, {5, -1, 0, 90}, {1, 1, -1, 0}, {4, 1, 0, 0}, {3, 0, 1, 270}, {7, 3, -2, 0, true}, {6, 2, -1, 0}}}};
  List<BoardQuestion> all;
  for (const Figure& figure : figures) {
    List<VMSB::ObjTa> pieces;
    for (const Tan& tan : figure.tans) {
      VMSB::ObjTa& piece = pieces.emplace_back();
      piece.PrefabType = joined("TanBlock", tan.block);
      piece.LocalPos = Vec2(tan.x, tan.y) * PuzzlePiece::kTangramCell;
      piece.RotateY = tan.mirrored ? 180 : 0;
      piece.RotateZ = static_cast<float>(tan.turn);
    }
    all.push_back(cover(figure.ko, figure.en, pieces));
  }
  return byGrade(all, chapter);
}
const BoardQuestions questions{9, write};
}  // namespace
