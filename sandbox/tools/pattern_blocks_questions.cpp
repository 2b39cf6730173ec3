// Silhouettes of pattern blocks, and borders to go on with.
#include "engine/base/error.h"
#include "sandbox/tools/silhouette_questions.h"

namespace {
struct Block {
  int kind;  // "Block3"
  int x, y;  // sides from the middle of the board: to the right, and to the right and up
  int turn = 0;
};
struct Figure {
  const char *ko, *en;
  List<Block> blocks;
};

VMSB::ObjPB laid(const Block& block) {
  constexpr int kMiddleRow = 5, kMiddle = 8;  // the latter in half sides
  VMSB::ObjPB piece = *record<VMSB::ObjPB>({kMiddleRow - block.y, (kMiddle + 2 * block.x + block.y) / 2}, joined("Block", block.kind));
  piece.RotateZ = static_cast<float>(block.turn);
  return piece;
}

BoardQuestion figure(const Figure& figure) {
  List<VMSB::ObjPB> pieces;
  for (const Block& block : figure.blocks) pieces.push_back(laid(block));
  return cover(figure.ko, figure.en, pieces);
}

// The first ones of a border lie there in their colours, the others are to be laid.
BoardQuestion border(int count, const List<Block>& blocks) {
  List<VMSB::ObjPB> rest;
  for (int i = count; i < blocks.count(); ++i) rest.push_back(laid(blocks[i]));
  BoardQuestion question = silhouette("무늬를 이어 보세요.", "Go on with the pattern.", rest);
  for (int i = 0; i < count; ++i) question.given.push_back(std::make_shared<VMSB::ObjPB>(laid(blocks[i])));
  return question;
}

const List<BoardQuestion>& everyOne() {
  // The first ones need no turning.
  static const List<BoardQuestion> all{
      figure({"물방울", "drop", {{3, 0, 0}, {1, -1, 1}}}),
      figure({"나비", "butterfly", {{6, -1, 0}, {6, 1, 0}, {4, 0, -1}, {4, 1, -1}}}),
      border(4, {{5, -3, 0}, {4, -2, 0}, {5, -1, 0}, {4, 0, 0}, {5, 1, 0}, {4, 2, 0}, {5, 3, 0}}),
      figure({"별", "star", {{3, 0, 0}, {4, 1, 0}, {4, -1, 0}, {1, -1, 1}, {4, 1, -2}, {1, 1, -1}, {1, -1, -1}}}),
      figure({"배", "boat", {{2, -1, -1}, {3, 0, 0}, {1, -1, 1}, {1, 1, -1}, {4, 2, -1}}}),
      figure({"왕관", "crown", {{2, -1, -1}, {1, -2, 0}, {3, 0, 0}, {1, -1, 1}, {1, 1, -1}, {4, 2, -1}, {1, 1, 0}}}),
      figure({"고양이", "cat", {{3, -1, 0}, {1, -2, 1}, {2, 0, 0}, {5, 1, -1}, {2, 1, 0}, {1, 0, 1}, {4, 2, -1}}}),
      figure({"물고기", "fish", {{3, -1, 0}, {2, 0, 0}, {1, -1, 1}, {1, 0, -1}, {4, 1, -1}, {2, 1, 0, 300}}}),
      border(6, {{3, -3, 0}, {4, -2, 0}, {1, -2, -1}, {3, -1, 0}, {4, 0, 0}, {1, 0, -1}, {3, 1, 0}, {4, 2, 0}, {1, 2, -1}, {3, 3, 0}}),
      figure({"아이스크림", "ice cream", {{3, 0, 0}, {5, 0, 1}, {2, 1, -2}, {2, 1, 0}, {4, 2, -3}, {4, 2, -2}, {1, 1, -1}, {4, 2, -1}}}),
      figure({"오리", "duck", {{4, -3, 1}, {3, -2, 2}, {2, -1, 0}, {2, 0, -1}, {2, 0, 0}, {2, 1, -1}, {2, 1, 0}, {4, 2, -1}, {4, 2, 0}}}),
      figure({"나무", "tree", {{6, 0, -1}, {3, 0, 1}, {1, -1, 2}, {2, 1, -2}, {2, 1, -1}, {4, 2, -2}, {2, 2, -1}, {1, 1, 0}}}),
      figure({"꽃", "flower", {{3, 0, 0}, {2, 0, 1}, {2, -1, 1, 60}, {2, -1, 0, 120}, {2, 0, -1, 180}, {2, 1, -1, 240}, {2, 1, 0, 300}}})};
  return all;
}
List<BoardQuestion> write(const Category2MenuModel& chapter, Random&) {
  constexpr int kLastGrade = 2;  // that has pattern blocks
  return byGrade(everyOne(), chapter, kLastGrade);
}
const BoardQuestions questions{7, write};

const QuestionKinds kinds{7,
                          "blocks",
                          {{"cover",  // boat
                            [](const std::string& what) {
                              for (const BoardQuestion& question : everyOne())
                                if (question.en == joined("Cover the ", what, ".")) return question;
                              throw Error("no such figure: ", what);
                            }},
                           {"border",  // of 2 or 3 blocks that come again and again
                            [](const std::string& what) {
                              const int laid = 2 * numbersIn(what)[0];
                              for (const BoardQuestion& question : everyOne())
                                if (question.given.count() - question.expected.count() == laid) return question;
                              throw Error("no such border: ", what);
                            }}}};
}  // namespace
