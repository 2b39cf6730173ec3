// Every game whose hand shows the gesture: whoever does in the first question what the hand does has made no mistake.
#include "engine/ui/pointer.h"
#include "kinder/pieces/hand_hint.h"
#include "lesson/test_lesson.h"

TEST(Hands, WhoeverDoesWhatTheHandDoesMakesNoMistake) {
  int shown = 0;
  for (const std::string& scene : sceneNames()) {
    const auto file = loadScene(scene);
    Ref<HandHint> shows = file->getInChildren<HandHint>();
    if (!shows || dynamic_cast<BrimoTutorial*>(shows.get())) continue;                        // that one only says where
    if (dynamic_cast<PointingHand*>(shows.get()) && !shows->way[0]->get<Slider>()) continue;  // that one only points
    for (std::uint64_t seed = 1; seed <= 3; ++seed, ++shown) {
      TestLesson lesson(scene, 1, seed);
      Ref<HandHint> hint;
      lesson.play.until([&] {
        hint = {};
        for (const Ref<HandHint>& each : findAll<HandHint>())
          if (each->hand->isShown() && each->hand->picture == "hand:pressing") hint = each;
        return bool(hint);
      });
      int right = lesson.controller()->rightAnswerCount(), stage = lesson.controller()->stageCount;
      List<Vec2> way;
      for (const auto& place : hint->way) way.push_back(place->position());
      EXPECT_TRUE(pointerTarget(way[0])) << scene << ": it points at nothing";
      if (way.count() == 1) {
        lesson.play.tapAt(hint->hand->position());
      } else {
        lesson.play.hold(way[0]);
        for (int i = 1; i < way.count(); ++i)
          for (float part : {0.25f, 0.5f, 0.75f, 1.0f}) {
            lesson.play.hold(way[i - 1] + (way[i] - way[i - 1]) * part);
            lesson.play.frames(4);
          }
        lesson.play.lift();
      }
      lesson.play.seconds(9);
      if (lesson.controller()->stageCount > stage) {
        EXPECT_GT(lesson.controller()->rightAnswerCount(), right) << scene << ", seed " << seed;
      }
    }
  }
  EXPECT_GT(shown, 0);
}
