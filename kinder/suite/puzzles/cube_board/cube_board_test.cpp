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
  for (int question = 1; question <= 23; ++question) {
    EXPECT_EQ(find("QuestionNo")->get<Label>()->text, joined(question, "번 문제"));
    if (auto shown = expected.find(question); shown != expected.end()) {
      EXPECT_EQ((std::array{row("Top"), row("Middle"), row("Bottom")}), shown->second) << question;
    }
    lesson.play.tap("Keys/Next");
  }
}

TEST(CubeBoard, ACubeLiesWhereItWasLaidUntilTheNextPattern) {
  TestLesson lesson("CubeBoard");
  Ref<SceneObject> cube = find("Cubes")->child("1/1"), cell = find("GridSlot 15");
  Vec2 home = cube->position();
  lesson.play.dragFrom(home, cell->position() + Vec2(0.3, -0.2));
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(cube->position(), cell->position()), 0.01);
  lesson.play.tap("Keys/Next");
  lesson.play.seconds(0.3);
  EXPECT_LT(distance(cube->position(), home), 0.01);
}
