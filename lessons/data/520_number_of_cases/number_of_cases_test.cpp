// The missing ways are found by looking which ones aren't there.
#include "engine/ui/image.h"
#include "lesson/test_lesson.h"

TEST(Lesson520, BothMissingWaysInEitherOrderAreRight) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Data&Graph-Numberofcases-520", difficulty, 3);
    auto picture = [](const Ref<SceneObject>& o) { return o->get<Image>()->picture; };
    for (int stage = 1; stage <= 3; ++stage) {
      lesson.play.seconds(0.5);
      int length = difficulty == 3 ? 4 : 2;
      List<Ref<SceneObject>> gaps;
      std::set<std::string> there;
      std::string way;
      for (const auto& cell : at("Board/Cells")->children()) {
        if (!cell->isShown()) break;
        if (picture(cell).ends_with("-place")) {
          gaps.push_back(cell);
          // What belongs there can be seen: with two kinds, the counter always comes second.
          EXPECT_EQ(picture(cell) == "counter-place", difficulty == 2 && std::ranges::count(way, ' ') == 1);
        }
        way += picture(cell) + " ";
        if (std::ranges::count(way, ' ') == length) there.insert(std::exchange(way, ""));
      }
      List<std::string> bowl, missing;
      for (const auto& marble : at("Bowl")->children())
        if (marble->isShown()) bowl.push_back(picture(marble));
      // All ways that the bowl allows, without those that are there.
      std::function<void(List<std::string>)> extend = [&](List<std::string> chosen) {
        if (chosen.count() == length) {
          std::string all;
          for (auto& one : chosen) all += one + " ";
          if (!there.contains(all)) missing.push_back(all);
          return;
        }
        for (const std::string& one : bowl) {
          bool second = one.starts_with("counter");
          if (chosen.has(one) || (difficulty == 2 && second != (chosen.count() == 1))) continue;
          List<std::string> longer = chosen;
          longer.push_back(one);
          extend(longer);
        }
      };
      extend({});
      ASSERT_EQ(missing.count(), 2);
      if (stage == 2) std::swap(missing[0], missing[1]);
      bool right = stage != 3;
      std::string all = missing[0] + missing[right ? 1 : 0];
      for (const auto& gap : gaps) {
        std::string next = all.substr(0, all.find(' '));
        all = all.substr(next.size() + 1);
        lesson.play.dragFrom(at("Bowl")->child(bowl.find(next))->position(), gap->position());
        lesson.play.seconds(0.3);
      }
      lesson.play.tap("Keys/Check");
      EXPECT_EQ(lesson.verdict(), right) << "difficulty " << difficulty << " stage " << stage;
    }
  }
}

TEST(Lesson520, AfterAWrongAnswerBothWaysAreThere) {
  for (int difficulty : {1, 2, 3}) {
    TestLesson lesson("Data&Graph-Numberofcases-520", difficulty, 5);
    auto gaps = [] {
      int count = 0;
      for (const auto& cell : at("Board/Cells")->children()) count += cell->isShown() && cell->get<Image>()->picture.ends_with("-place");
      return count;
    };
    EXPECT_EQ(gaps(), difficulty == 3 ? 8 : 4);
    Ref<SceneObject> marble = at("Bowl/1");
    for (const auto& cell : at("Board/Cells")->children())  // one marble everywhere
      if (cell->isShown() && cell->get<Image>()->picture.ends_with("-place"))
        lesson.play.dragFrom(marble->position(), cell->position()), lesson.play.seconds(0.3);
    lesson.play.tap("Keys/Check");
    lesson.play.until([] { return GameResult::isShowingResult; }, 12);
    EXPECT_EQ(gaps(), 0);
    EXPECT_FALSE(lesson.verdict());
  }
}
