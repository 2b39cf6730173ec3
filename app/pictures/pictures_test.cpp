// The examples in resources/drawings.txt are what scene authors copy from.
#include <gtest/gtest.h>

#include <sstream>

#include "engine/base/error.h"
#include "engine/base/resources.h"
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "engine/platform/window.h"

TEST(OwnPictures, EveryExampleDrawsWithinItsSize) {
  Window window(Window::Hidden, 200, 200);
  Painter painter(window);
  std::istringstream lines(resourceText("resources/drawings.txt"));
  int examples = 0;
  for (std::string line, name; std::getline(lines, line);) {
    // Comments and bracketed headings hold no examples.
    if (line.starts_with('#') || line.starts_with('[')) continue;
    for (std::istringstream words(line); words >> name; ++examples) {
      Sketch sketch;
      // This ends the whole test at the first unknown name, since the steps below need a drawing
      // that exists.
      ASSERT_TRUE(findDrawing(name, sketch)) << name;
      // A small picture of it on a large ground whose rim must stay as it was.
      Vec2 size = Painter::pictureSize(name);
      // The longer side fills 1 / 1.25 = 80% of the view, 160 of 200 pixels, which leaves about 20
      // on either side. A slight overhang is therefore tolerated.
      double side = std::max(size.x, size.y) * 1.25;
      painter.begin(Rect::around({0, 0}, {side, side}), Colour::hex(0x00FF00));
      painter.picture(name, {}, size);
      painter.end();
      EXPECT_GT(painter.count().vertices, 0) << name;
      Pixels shown = window.picture();
      // A pixel takes four bytes, of which the first three are compared with the pure green
      // ground.
      auto untouched = [&](int x, int y) {
        const std::uint8_t* at = &shown.bytes[static_cast<std::size_t>(4 * (y * shown.width + x))];
        return at[0] == 0 && at[1] == 255 && at[2] == 0;
      };
      bool rim = true;
      for (int i = 0; i < 200; ++i) rim = rim && untouched(i, 0) && untouched(i, 199) && untouched(0, i) && untouched(199, i);
      EXPECT_TRUE(rim) << name << " draws far outside of its size";
    }
  }
  // Without this, a list with no examples in it would pass.
  EXPECT_GT(examples, 10);
}

// The names have a number out of range, a fraction, or a word that is not known. Each must throw
// instead of falling back to some default.
TEST(OwnPictures, RatherNoneThanOneThatCountsWrong) {
  Window window(Window::Hidden, 200, 200);
  Painter painter(window);
  painter.begin(Rect::around({0, 0}, {200, 200}));
  for (const char* name :
       {"rod:21", "rod:two", "dice:2.5", "ten-frame:11", "whole-pizza:9:8", "beaker:600:500", "money:300", "sign:pluss", "shape:blob", "counter:rde"})
    EXPECT_THROW(painter.picture(name, {}, {100, 100}), Error) << name;
}
