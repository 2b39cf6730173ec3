// Drawings called by name.
#include "engine/draw/drawing.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/draw/painter.h"
#include "engine/draw/pictures.h"
#include "engine/platform/window.h"

TEST(Drawing, AllDrawSomethingAndNoneHidesAPictureOfTheSet) {
  Window window(Window::Hidden, 96, 54);
  Painter painter(window);
  for (const std::string& name : drawingNames()) {
    EXPECT_FALSE(hasPicture(name)) << name;
    painter.begin(Rect::around({0, 0}, {1920, 1080}));
    painter.picture(name, {}, Painter::pictureSize(name));
    painter.end();
    EXPECT_GT(painter.count().vertices, 0) << name;
  }
}

TEST(Drawing, ReadsItsWords) {
  Sketch sketch;
  ASSERT_TRUE(findDrawing("button:sun:12.5:", sketch));
  EXPECT_EQ(sketch.word(0), "sun");
  EXPECT_EQ(sketch.number(1, 0), 12.5);
  EXPECT_EQ(sketch.number(0, 7), 7);
  EXPECT_EQ(sketch.words.size(), 3u);
  EXPECT_FALSE(findDrawing("buttons", sketch));

  Window window(Window::Hidden, 96, 54);
  Painter painter(window);
  painter.begin(Rect::around({0, 0}, {1920, 1080}));
  painter.picture("button:sun:pressed", {}, {200, 100});
  EXPECT_THROW(painter.picture("button:snu", {}, {200, 100}), Error);
}
