// Where the lessons play, and who keeps the child company there.
#include <gtest/gtest.h>

#include "app/model/catalogue.h"
#include "app/pictures/places/place.h"
#include "engine/base/resources.h"
#include "engine/scene/scene_file.h"
#include "engine/ui/image.h"
#include "lesson/guest.h"

namespace {
struct Stay {
  std::string place, guest;
  // Without a colon, find() gives npos and substr() keeps the whole text, so a place of one word
  // is its own land.
  std::string land() const { return place.substr(0, place.find(':')); }
};

// One for each frame that stands in the scene.
std::vector<Stay> staysIn(const std::string& scene) {
  std::vector<Stay> stays;
  // The scene lives only as long as this function, so each Stay holds its own strings and no
  // reference into the scene.
  std::unique_ptr<SceneObject> loaded = loadScene(scene);
  for (const Ref<Guest>& guest : loaded->all<Guest>()) stays.push_back({guest->object().parent()->child("Back/Background")->get<Image>()->picture, guest->who});
  return stays;
}
}  // namespace

TEST(EveryPlace, IsMadeOfKnownWords) {
  int places = 0;
  for (const std::string& scene : sceneNames())
    for (const Stay& stay : staysIn(scene)) {
      Sketch sketch;
      // findDrawing() fills the sketch that PlaceWords reads in the next check, so the order
      // matters.
      EXPECT_TRUE(findDrawing(stay.place, sketch)) << scene << ": no land '" << stay.place << "'";
      EXPECT_EQ(PlaceWords(sketch).unknown, "") << scene << ": " << stay.place;
      EXPECT_TRUE(stay.guest.empty() || isGuest(stay.guest)) << scene << ": no guest '" << stay.guest << "'";
      ++places;
    }
  // Keeps the test from passing when no scene yields a frame and the loops check nothing.
  EXPECT_GT(places, 20);
}

// A child who goes from one chapter to the next comes to another land and meets another animal.
TEST(EveryPlace, DiffersFromThatOfTheChapterBefore) {
  auto chapters = fromJson<CategoryData>(resourceText("resources/catalogue.json")).value().Category2Data;
  std::vector<std::string> scenes = sceneNames();
  Stay before;
  std::string scene, sceneBefore;
  for (const auto& chapter : chapters) {
    // Neighbouring chapters that share a scene count as one, and chapters whose scene does not
    // exist are passed over.
    if (scene == chapter.GameSceneName || std::ranges::find(scenes, chapter.GameSceneName) == scenes.end()) continue;
    sceneBefore = std::exchange(scene, chapter.GameSceneName);
    std::vector<Stay> stays = staysIn(chapter.GameSceneName);
    // A scene without a guest's frame leaves the last stay in force, so the next one is compared
    // with the stay before it.
    if (stays.empty()) continue;
    EXPECT_NE(stays[0].land(), before.land()) << scene << " and " << sceneBefore;
    // An empty guest may follow an empty one; only a named animal must not come twice running.
    EXPECT_TRUE(stays[0].guest.empty() || stays[0].guest != before.guest) << scene << " and " << sceneBefore << ": " << before.guest;
    before = stays[0];
  }
}
