#include "lesson/pieces/beaker.h"
#include "lesson/test_reading.h"

TEST(Lesson317, TheLargeBeakerTakesMoreThanALitre) {
  for (int by : {0, 50}) {
    TestLesson lesson("Measurements-Capacity-317", 1);
    auto beaker = [](int i) { return at(joined("Beakers/", i))->get<Beaker>(); };
    while (beaker(1)->mLiter + beaker(2)->mLiter <= 1000) lesson.questions(1, [] {});
    const int sum = beaker(1)->mLiter + beaker(2)->mLiter;
    const auto dropper = findFirst<Dropper>();
    const Vec2 half(0, at("Dropper")->size.y / 2);
    for (int from : {1, 2}) {
      lesson.play.dragFrom(dropper->position(), at(joined("Beakers/", from))->position());  // middle on middle
      lesson.play.until([&] { return beaker(from)->mLiter == 0; });
      lesson.play.dragFrom(dropper->position(), at("Beakers/4")->position() + half + Vec2(0, 1.2));
      lesson.play.until([&] { return dropper->mLiter == 0; });
    }
    EXPECT_EQ(beaker(4)->mLiter, sum);
    handIn(lesson.play, "Answer/Keys", sum + by);
    EXPECT_EQ(lesson.verdict(), by == 0);
  }
}

TEST(Lesson317, TheDropperStaysInReach) { staysInReach("Measurements-Capacity-317", 3, "Dropper", {0, 0}, {{10.6, 0}, {0, -6}}); }
