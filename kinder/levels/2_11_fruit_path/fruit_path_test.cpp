// The pattern is followed figure by figure, as a child does it with the finger.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(KidsFruitPath, OneBranchGoesOnWithThePattern) {
  const List<int> ways[] = {{16, 17, 18, 19}, {20, 21, 22, 23, 24, 25, 26}, {20, 21, 22, 27, 28, 29}, {20, 21, 22, 30, 31, 32}};
  auto fits = [&](int branch) {
    Ref<SceneObject> figures = find("Figures");
    for (int step = 0; step < ways[branch].count(); ++step)
      if (figures->child(ways[branch][step])->get<Image>()->picture != figures->child(step % 4)->get<Image>()->picture) return false;
    return true;
  };
  TestLesson lesson("Kids2_11Fruit_before", 1, 3);
  std::set<int> branches;
  lesson.questions(100, [&] {
    int fitting = 0;
    for (int branch = 0; branch < 4; ++branch)
      if (fits(branch)) ++fitting, branches.insert(branch);
    EXPECT_EQ(fitting, 1);
  });
  EXPECT_EQ(branches.size(), 4u);
  for (bool right : {true, false}) {
    int branch = 0;
    while (fits(branch) != right) ++branch;
    lesson.play.tapAt(find("Animals")->child(branch)->position());
    EXPECT_NEAR(lesson.untilSign(), 4, 0.1);
    EXPECT_EQ(lesson.verdict(), right);
  }
}
