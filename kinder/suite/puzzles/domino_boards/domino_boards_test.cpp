// The boards of dominoes to play with: their levels in order, and the keys that turn and lay back.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

namespace {
// The numbers of the dominoes, and the first sign.
std::string shown(const char* group, int dominoes) {
  std::string all;
  for (int i = 1; i <= dominoes; ++i)
    for (const char* half : {"/Upper", "/Lower"}) all += find(group)->child(joined("dom", i, half))->get<Image>()->picture.back();
  return all + find(group)->child("+")->get<Image>()->picture.substr(4);
}
std::string counter() { return find("QuestionNo")->get<Label>()->text; }
}  // namespace

TEST(DominoBoards, LevelsFollowEachOtherAndTheLastOneStays) {
  const struct {
    const char *scene, *group;
    int dominoes;
    std::map<int, std::string> levels;  // by the counter
  } kBoards[] = {
      {"DominoRow", "Row", 3, {{2, "262648:plus"}, {6, "193461:plus"}, {7, "182529:minus"}, {21, "171929:minus"}, {22, "171929:minus"}}},
      {"DominoColumn", "Table", 4, {{2, "25364700:plus"}, {11, "28475900:plus"}, {12, "13234556:plus"}, {26, "24394889:plus"}, {27, "24394889:plus"}}}};
  for (const auto& board : kBoards) {
    TestLesson lesson(board.scene);
    for (int question = 1; question <= 27; ++question) {
      EXPECT_EQ(counter(), joined(question, "번 문제"));
      if (auto level = board.levels.find(question); level != board.levels.end()) {
        EXPECT_EQ(shown(board.group, board.dominoes), level->second) << board.scene << question;
      }
      if (board.dominoes == 4) {
        EXPECT_EQ(find("Ans")->child("4")->isShown(), question >= 12) << question;
      }
      lesson.goOn();
    }
  }
}

TEST(DominoBoards, ADominoIsTurnedAndLaidBackAsItIsTurned) {
  TestLesson lesson("DominoRow");
  Play& play = lesson.play;
  Ref<SceneObject> domino = find("Row")->child("dom2");
  Vec2 home = domino->position();
  play.tap("Keys/Turn2");
  play.seconds(0.6);
  EXPECT_FLOAT_EQ(domino->turn, -90);
  play.dragFrom(home, Vec2(-7, 1));
  play.seconds(0.3);
  EXPECT_LT(distance(domino->position(), Vec2(-7, 1)), 0.1);
  play.tap("Keys/Again");
  play.seconds(0.3);
  EXPECT_LT(distance(domino->position(), home), 0.01);
  EXPECT_FLOAT_EQ(domino->turn, -90);
}
