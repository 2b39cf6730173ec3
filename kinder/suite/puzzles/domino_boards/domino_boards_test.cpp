// The boards of dominoes to play with: their levels in order, and the keys that turn and lay back.
#include <sstream>

#include "engine/base/numbers.h"
#include "engine/ui/image.h"
#include "kinder/pieces/level_board.h"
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
      {"DominoRow", "Row", 3, {{2, "262688:plus"}, {7, "782526:minus"}, {21, "271521:minus"}, {22, "271521:minus"}, {23, "271521:minus"}}},
      {"DominoColumn", "Table", 4, {{2, "11364700:plus"}, {11, "21475900:plus"}, {12, "13231156:plus"}, {26, "24314389:plus"}, {27, "24314389:plus"}}}};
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
      lesson.play.tap("Keys/Next");
    }
  }
}

// Half by half: each domino may be turned round, and in the column any may lie anywhere.
TEST(DominoBoards, EachLevelMakesASum) {
  for (const char* scene : {"DominoRow", "DominoColumn"}) {
    TestLesson lesson(scene);
    bool anywhere = lesson.play.shows("Table");
    for (const std::string& level : findFirst<LevelBoard>()->levels) {
      std::vector<std::array<int, 2>> dominoes;
      std::istringstream numbers(level);
      std::string one, other;
      for (int domino = 0; domino < (anywhere ? 4 : 3); ++domino) {
        std::getline(numbers, one, '.'), std::getline(numbers, other, '.');
        if (one != "13") dominoes.push_back({toInt(one), toInt(other)});  // a blank one
      }
      int sign = level.ends_with("12.10") ? -1 : 1;
      auto makesASum = [&](auto& row, unsigned turned) {
        for (std::size_t half : {0u, 1u}) {
          int sum = 0;
          for (std::size_t i = 0; i + 1 < row.size(); ++i) sum += (i == 0 ? 1 : sign) * row[i][half ^ (turned >> i & 1u)];
          if (sum != row.back()[half ^ (turned >> (row.size() - 1) & 1u)]) return false;
        }
        return true;
      };
      bool found = false;
      std::ranges::sort(dominoes.begin(), anywhere ? dominoes.end() : dominoes.begin());
      do
        for (unsigned turned = 0; turned < 1u << dominoes.size(); ++turned) found = found || makesASum(dominoes, turned);
      while (anywhere && !found && std::ranges::next_permutation(dominoes).found);
      EXPECT_TRUE(found) << scene << ": " << level;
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
