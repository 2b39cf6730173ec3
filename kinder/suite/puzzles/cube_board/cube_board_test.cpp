// The board of cubes: its patterns in their order, and the cubes that are laid on them.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

namespace {
std::string row(const char* name) {
  std::string colours;
  for (const auto& cell : find("Pattern")->child(name)->children()) colours += cell->isShown() ? cell->get<Image>()->picture.substr(5, 1) : ".";
  return colours;
}
}  // namespace

TEST(CubeBoard, NextShowsPatternAfterPatternAndThenAnEmptyBoard) {
  const std::map<int, std::array<std::string, 3>> expected = {{1, {"p..br....", "...g.....", "........."}},  {10, {".b..p.br.", ".g....y..", "........."}},
                                                              {13, {".y..p.b..", ".g....ry.", ".......p."}}, {14, {"by..yg...", ".r..p....", ".g......."}},
                                                              {22, {".........", ".........", "........."}}, {23, {".........", ".........", "........."}}};
  TestLesson lesson("CubeBoard");
  EXPECT_EQ((std::array{row("Top"), row("Middle"), row("Bottom")}), expected.at(22)) << "empty until the first press";
  for (int question = 1; question <= 23; ++question) {
    lesson.goOn();
    EXPECT_EQ(find("QuestionNo")->get<Label>()->text, joined(question, "번 문제"));
    if (auto shown = expected.find(question); shown != expected.end()) {
      EXPECT_EQ((std::array{row("Top"), row("Middle"), row("Bottom")}), shown->second) << question;
    }
  }
}

TEST(CubeBoard, CubesStayOnTheBoardUntilTheyAreClearedAway) {
  TestLesson lesson("CubeBoard");
  Ref<SceneObject> pile = at("Cubes/1/Cubes"), cell = at("Slots/5");
  EXPECT_EQ(pile->childCount(), 5);
  const Vec2 home = pile->child("5")->position();
  for (int i : {5, 4}) lesson.play.dragFrom(home, cell->position() + Vec2(0.3f - 1.42f * static_cast<float>(5 - i), -0.2f));
  lesson.play.tap("Keys/Next");
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(pile->child("5")->position(), cell->position()), 0.01);
  EXPECT_EQ(pile->child("5")->get<Image>()->picture, "cube:red");
  EXPECT_EQ(pile->child("3")->get<Image>()->picture, "block:red");
  lesson.play.tap("Keys/Again");
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(pile->child("5")->position(), home), 0.01);
  EXPECT_EQ(pile->child("5")->get<Image>()->picture, "block:red");
}
