// What the painter puts on the screen.
#include "engine/draw/painter.h"

#include <gtest/gtest.h>

#include "engine/platform/window.h"

TEST(Painter, ShapesAndTextTakeOneCall) {
  Window window(Window::Hidden, 1920, 1080);
  Painter painter(window);
  painter.begin(Rect::around({0, 0}, {19.2, 10.8}), Colour::hex(0xBFE7F5));
  Matrix px = Matrix::placed({0, 0}, 0, {0.01, 0.01});
  painter.box(px, Rect::around({0, 0}, {680, 240}), 56, Fill(Colour::hex(0xFFC93C)));
  painter.text(px, "시작 Start 3 × 4 = 12", {.size = 88});
  painter.ellipse(px, Rect::around({-600, 0}, {200, 200}), Fill(Colour::hex(0xD93A10), Colour::hex(0x1469E0)));
  painter.arc(px, {600, 0}, 100, 90, -240, {.width = 24, .colour = Colour::hex(0x067A5E)});
  Vec2 zigzag[] = {{-800, 300}, {-600, 450}, {-400, 300}, {-200, 450}, {0, 300}, {100, 480}, {130, 300}};
  painter.line(px, zigzag, {.width = 30, .colour = Colour::hex(0x4A2A78, 0.5)});
  Vec2 dots[] = {{200, 300}, {600, 450}, {900, 300}};
  painter.line(px, dots, {.width = 14, .colour = Colour::hex(0xFFFFFF), .dash = 0, .gap = 34});
  Vec2 star[10];
  for (int i = 0; i < 10; ++i) star[i] = Vec2(-600, -350) + turned(Vec2(i % 2 ? 70 : 140, 0), 90 + 36 * i);
  painter.polygon(px, star, Colour::hex(0xFFC93C));
  painter.text(Matrix::placed({0, -3}, 10, {0.01, 0.01}), "글러브가 공을 몇 개 받았을까요?\nHow many balls did it catch?",
               {.size = 60, .weight = Weight::ExtraBold});
  painter.end();
  EXPECT_EQ(painter.count().calls, 1);
}
