// The cut treats, and the lesson in which they are served.
#include "engine/ui/button.h"
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"
#include "lessons/fractions/38_twelfths/rice_cake_shapes.h"

TEST(RiceCake, EveryShapeHasItsCellsInOnePiece) {
  for (int cells = 2; cells <= 11; ++cells)
    for (CakeShape shape : cakeShapes(cells)) {
      std::vector<int> found;
      for (int i = 0; i < 12 && found.empty(); ++i)
        if (hasCell(shape, i)) found.push_back(i);
      for (std::size_t i = 0; i < found.size(); ++i)
        for (int next = 0; next < 12; ++next) {
          int rows = std::abs(next / 3 - found[i] / 3), columns = std::abs(next % 3 - found[i] % 3);
          if (rows + columns == 1 && hasCell(shape, next) && std::ranges::count(found, next) == 0) found.push_back(next);
        }
      EXPECT_EQ(std::ssize(found), cells) << shape;
    }
}

namespace {
class Table : public TestLesson {
 public:
  explicit Table(int difficulty) : TestLesson("Fractions-PrincipleofFractions-38", difficulty, 6) { serveUp(); }

  // All four treats are there and at rest.
  void serveUp() {
    play.until([] { return treats().size() == 4; });
    play.seconds(0.6);
  }
  static std::vector<Ref<SceneObject>> treats() {
    std::vector<Ref<SceneObject>> all;
    for (const auto& treat : at("Treats")->children())
      if (treat->isShown()) all.push_back(treat);
    return all;
  }
  // Counted as a child does: by what can be seen.
  static int pieces(const Ref<SceneObject>& treat) {
    if (auto pizza = treat->get<Image>()) return static_cast<int>(std::lround(pizza->amount * 12));
    int cells = 0;
    for (const auto& cell : treat->child("Cells")->children()) cells += cell->isShown();
    return cells;
  }
  static int asked() { return std::stoi(find("Number")->get<Label>()->text); }
  Ref<SceneObject> treat(bool right) const {
    for (const auto& t : treats())
      if ((pieces(t) == asked()) == right) return t;
    throw Error("no such treat");
  }
  void serve(const Ref<SceneObject>& treat) { play.dragFrom(treat->position(), {0, 0}); }
  bool canGoOn() const { return find("Next")->get<Button>()->interactable; }
};
}  // namespace

TEST(Lesson38, TheTreatWithTheAskedPiecesIsRight) {
  for (int difficulty : {1, 2, 3}) {
    Table table(difficulty);
    for (int stage = 1; stage <= 10; ++stage) {
      SCOPED_TRACE(testing::Message() << "difficulty " << difficulty << " stage " << stage);
      std::set<int> different;
      for (const auto& t : table.treats()) different.insert(table.pieces(t));
      EXPECT_EQ(different.size(), 4u);
      bool right = stage % 4 != 0;
      auto served = table.treat(right);
      table.serve(served);
      table.play.tap("Keys/Next");
      if (!right) {
        auto proof = table.treat(true);
        table.play.seconds(3);  // it takes the wrong one's place
        EXPECT_NEAR(proof->position().x, 0, 0.01);
        EXPECT_GT(std::abs(served->position().x), 3);
      }
      EXPECT_EQ(table.verdict(), right);
      if (stage < 10) table.serveUp();
    }
    EXPECT_EQ(table.controller()->rightAnswerCount(), 8);
  }
}

TEST(Lesson38, ThePlateHoldsTheLastTreatOnly) {
  Table table(2);
  auto first = table.treats()[0], second = table.treats()[1];
  Vec2 home = first->position();
  EXPECT_FALSE(table.canGoOn());
  table.serve(first);
  EXPECT_TRUE(table.canGoOn());
  table.serve(second);
  EXPECT_EQ(first->position(), home);
  EXPECT_NEAR(second->position().x, 0, 0.01);

  table.play.dragFrom(second->position(), {0, -5});  // off again: there is nothing to judge
  table.play.tap("Keys/Next");
  table.play.seconds(6);
  EXPECT_FALSE(GameResult::isShowingResult);
  EXPECT_EQ(table.controller()->stageCount, 1);
  table.serve(first);
  EXPECT_TRUE(table.canGoOn());
}
