// What the painter puts on the screen, looked at pixel by pixel.
#include "engine/draw/painter.h"

#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/base/random.h"
#include "engine/draw/pictures.h"
#include "engine/platform/gpu.h"
#include "engine/platform/window.h"

namespace {
// A Colour without arguments is white, which also makes it the tint that changes nothing.
const Colour kWhite, kRed = Colour::hex(0xFF0000), kBlue = Colour::hex(0x0000FF), kGreen = Colour::hex(0x00FF00);

// A screen of 200 x 100 pixels that shows 200 x 100 units round the origin.
class PainterTest : public testing::Test {
 protected:
  // The order matters: the painter is built from the window's graphics card, so the window must
  // come first and go last.
  Window window{Window::Hidden, 200, 100};
  Painter painter{window};
  Matrix here;

  // Opens a frame so that a test can draw at once. A test that wants more frames calls begin()
  // itself, which drops whatever was not ended.
  void SetUp() override { painter.begin(Rect::around({0, 0}, {200, 100}), kWhite); }
  void end() {
    painter.end();
    seen_ = window.picture();
  }
  // The colour at a place in units, as 0xRRGGBB.
  int at(double x, double y) const {
    // Rows run from the top and hold 200 pixels of four bytes. (-80, 0) is row 50, column 20, so
    // its bytes start at 40080. x must lie from -100 to below 100, and y above -50 and up to 50.
    auto i = (static_cast<std::size_t>(50 - y) * 200 + static_cast<std::size_t>(x + 100)) * 4;
    return seen_.bytes[i] << 16 | seen_.bytes[i + 1] << 8 | seen_.bytes[i + 2];
  }
  static Pixels plain(int width, int height, std::array<std::uint8_t, 4> colour) {
    Pixels p{width, height, std::vector<std::uint8_t>(static_cast<std::size_t>(width * height) * 4)};
    for (std::size_t i = 0; i < p.bytes.size(); i += 4) std::memcpy(&p.bytes[i], colour.data(), 4);
    return p;
  }

 private:
  Pixels seen_;
};
}  // namespace

TEST_F(PainterTest, MixedShapesTextAndPicturesTakeOneCall) {
  givePicture("a", plain(20, 20, {0, 255, 0, 255}));
  painter.box(here, Rect::around({-80, 0}, {20, 20}), 5, kRed);
  painter.picture("a", Matrix::placed({-50, 0}), {20, 20});
  painter.text(Matrix::placed({20, 0}), "가나 12", {.size = 20});
  // A U shape: (75, -15) lies in its floor and (75, 5) in the gap between its arms, which must
  // stay white.
  Vec2 concave[] = {{60, -20}, {90, -20}, {90, 20}, {80, -10}, {70, -10}, {60, 20}};
  painter.polygon(here, concave, kBlue);
  end();
  // One call means that close() found texture, clip and mask unchanged throughout. A shadow on the
  // text would bring a mask and with it more batches.
  EXPECT_EQ(painter.count().calls, 1);
  EXPECT_EQ(at(-80, 0), 0xFF0000);
  EXPECT_EQ(at(-50, 0), 0x00FF00);
  EXPECT_EQ(at(75, -15), 0x0000FF);
  EXPECT_EQ(at(75, 5), 0xFFFFFF);
}

TEST_F(PainterTest, HalfTransparentLinesDoNotDarkenAtTheirCorners) {
  Vec2 zigzag[] = {{-80, -20}, {-40, 20}, {0, -20}, {40, 20}, {80, 20}};
  painter.line(here, zigzag, {.width = 14, .colour = kRed.withAlpha(0.5)});
  end();
  // Looks at blue, which red lacks: half red over white leaves about 127 of it, while a spot
  // covered twice would fall to about 64.
  for (Vec2 p : zigzag) EXPECT_NEAR(at(p.x, p.y) & 255, 127, 2) << p.x;
}

// Words that grow and breathe fill the pages of letters again and again; nothing of the old ones may show beside the new.
TEST_F(PainterTest, WordsLookTheSameWhenThePagesOfLettersAreUsedAgain) {
  // Both painters draw to the same window, so the bytes are taken right after each frame, before
  // the other painter draws over it.
  auto frame = [&](Painter& by, double size, const char* words = "한l1") {
    by.begin(Rect::around({0, 0}, {200, 100}), kWhite);
    by.text(here, words, {.size = size});
    by.end();
    return window.picture().bytes;
  };
  // Sizes from 30 to 189.6, a new one each frame, to use up the room on the first painter's pages
  // before the comparison starts.
  for (int i = 0; i < 400; ++i) frame(painter, 30 + i * 0.4, "별나라에 온 친구들");
  Painter fresh(window);
  for (int i = 0; i < 100; ++i) {
    double size = 20 + i * 0.31;
    auto used = frame(painter, size), clean = frame(fresh, size);
    int most = 0;  // another place on the page may change a shade by a hair
    // The bytes become ints before the subtraction, so a difference can be negative and needs
    // abs().
    for (std::size_t k = 0; k < used.size(); ++k) most = std::max(most, std::abs(used[k] - clean[k]));
    ASSERT_LT(most, 12) << "at size " << size;
  }
}

TEST_F(PainterTest, MasksHolesAndClipsNest) {
  painter.pushMask([&] { painter.box(here, Rect::around({-50, 0}, {60, 60}), 0, kWhite); });
  // The mask reaches from -80 to -20 across, and the hole from -60 to -40. The hole carries the
  // mask along, so the red box shows only in the ring between them.
  painter.pushMask([&] { painter.box(here, Rect::around({-50, 0}, {20, 20}), 0, kWhite); }, true);
  painter.box(here, Rect::around({0, 0}, {200, 100}), 0, kRed);
  painter.popMask();
  painter.pushClip(here, Rect::around({-50, 0}, {10, 100}));
  // The first clip leaves x from -55 to -45 and the second y from -5 to 5, so blue is left with a
  // square of 10 x 10, inside the hole that popMask() has just opened again.
  painter.pushClip(here, Rect::around({-50, 0}, {100, 10}));
  painter.box(here, Rect::around({0, 0}, {200, 100}), 0, kBlue);
  painter.popClip();
  painter.popClip();
  painter.popMask();
  painter.box(here, Rect::around({50, 0}, {10, 10}), 0, kGreen);
  end();
  EXPECT_EQ(at(-75, 0), 0xFF0000);   // in the mask, out of the hole
  EXPECT_EQ(at(-58, 0), 0xFFFFFF);   // in the hole
  EXPECT_EQ(at(-50, 0), 0x0000FF);   // in both clips
  EXPECT_EQ(at(-50, 20), 0xFF0000);  // in one only
  EXPECT_EQ(at(-10, 0), 0xFFFFFF);   // out of the mask
  EXPECT_EQ(at(50, 0), 0x00FF00);    // all over
}

TEST_F(PainterTest, PartsOfPictures) {
  givePicture("a", plain(40, 40, {255, 0, 0, 255}));
  // The picture reaches from -20 to 20 both ways. Up with 0.25 shows y from -20 to -10, so -15 is
  // seen and -5 is not. Round with 0.6 and `back` turns 216 degrees anticlockwise from 90 to 306:
  // (2, -15) at about 278 degrees is inside, (15, -5) at about 342 is outside. An amount of 7
  // counts as 1.
  struct {
    Part part;
    std::vector<Vec2> shown, hidden;  // of a picture 40 wide
  } cases[] = {
      {{Part::Across, 0.5}, {{-10, 0}}, {{10, 0}}},
      {{Part::Across, 0.5, true}, {{10, 0}}, {{-10, 0}}},
      {{Part::Up, 0.25}, {{0, -15}}, {{0, -5}}},
      {{Part::Round, 0.25}, {{10, 10}}, {{-10, 10}, {10, -10}, {-10, -10}}},
      {{Part::Round, 0.6, true}, {{-10, 10}, {-10, -10}, {2, -15}}, {{10, 10}, {15, -5}}},
      {{Part::Round, 7}, {{10, 10}, {-10, -10}}, {}},
      {{Part::Up, 0}, {}, {{0, -15}}},
  };
  for (auto& c : cases) {
    // A new frame for each case, or the part shown by the last one would still be there.
    painter.begin(Rect::around({0, 0}, {200, 100}), kWhite);
    painter.picture("a", here, {40, 40}, {}, c.part);
    end();
    // `&c - cases` is the number of the case, to find it when it fails.
    for (Vec2 p : c.shown) EXPECT_EQ(at(p.x, p.y), 0xFF0000) << &c - cases << ": " << p.x << ", " << p.y;
    for (Vec2 p : c.hidden) EXPECT_EQ(at(p.x, p.y), 0xFFFFFF) << &c - cases << ": " << p.x << ", " << p.y;
  }
}

TEST_F(PainterTest, AReplacedPictureShowsAndTransparentPixelsLeaveNoFringe) {
  givePicture("a", plain(8, 8, {0, 0, 0, 0}));  // black below its transparency
  painter.picture("a", here, {80, 80});
  end();
  EXPECT_EQ(at(0, 0), 0xFFFFFF);
  // The same name again: the next frame must show the new picture, not what was kept for the old
  // one.
  givePicture("a", plain(2000, 30, {0, 0, 255, 255}));  // wider than a page
  painter.begin(Rect::around({0, 0}, {200, 100}), kWhite);
  painter.picture("a", here, {80, 80});
  end();
  EXPECT_EQ(at(0, 0), 0x0000FF);
}

TEST_F(PainterTest, AFrameIsDrawnAgainOnlyWhenItLooksDifferent) {
  auto frame = [&](Colour tint) {
    painter.begin(Rect::around({0, 0}, {200, 100}), kWhite);
    painter.picture("a", here, {20, 20}, tint);
    end();
    // Tells whether this frame differs from what was there before, so each expectation below
    // depends on the frames that came earlier.
    return window.gpu().takeNews();
  };
  givePicture("a", plain(20, 20, {0, 255, 0, 255}));
  EXPECT_TRUE(frame(kWhite));
  EXPECT_FALSE(frame(kWhite));
  EXPECT_TRUE(frame(kGreen));
  givePicture("a", plain(20, 20, {0, 0, 255, 255}));  // comes to lie where the old one lay
  EXPECT_TRUE(frame(kWhite));
  EXPECT_EQ(at(0, 0), 0x0000FF);
  // The same size as before, yet the next frame must count as new even though its content has not
  // changed.
  window.resize(200, 100);
  EXPECT_TRUE(frame(kWhite));
}

TEST_F(PainterTest, MorePicturesThanPagesHold) {
  for (int frame = 0; frame < 2; ++frame) {
    painter.begin(Rect::around({0, 0}, {200, 100}), kWhite);
    for (int i = 0; i < 10; ++i) {
      std::string name = "large" + std::to_string(frame * 10 + i);
      givePicture(name, plain(760, 500, {0, static_cast<std::uint8_t>(20 * i), 255, 255}));
      painter.picture(name, Matrix::placed({-90 + 20.0 * i, 0}), {20, 20});
      // Dropped before the frame ends: what has been drawn must still show, although its source is
      // gone by then.
      dropPicture(name);
    }
    end();
    // Each picture has its own green, so one that took another's place on a page would be noticed:
    // number 3 is 60 << 8 | 255, or 0x003CFF.
    for (int i = 0; i < 10; ++i) EXPECT_EQ(at(-90 + 20 * i, 0), (20 * i) << 8 | 255);
  }
}

TEST(PictureSize, IsAsWideForItsHeightAsThePicture) {
  for (const char* name : {"glasses-trimmed", "candle-trimmed", "soccer-ball"}) {
    Pixels pixels = pictureSource(name).pixels;
    Vec2 size = pictureSize(name);
    // The longer side is always 128 here, whatever the picture's own pixels; the shorter one
    // follows from its proportions.
    EXPECT_EQ(std::max(size.x, size.y), 128) << name;
    EXPECT_NEAR(size.x / size.y, static_cast<double>(pixels.width) / pixels.height, 1e-4) << name;
  }
  EXPECT_LT(pictureSize("candle-trimmed").x, 60);
}

TEST_F(PainterTest, UnknownPicturesAreErrors) {
  EXPECT_THROW(painter.picture("no-such-thing", here, {1, 1}), Error);
  EXPECT_THROW(Painter::pictureSize("no-such-thing"), Error);
  EXPECT_THROW(readPicture("not a picture"), Error);
  Pixels back = readPicture(pngFile(plain(3, 2, {1, 2, 3, 4})));
  EXPECT_EQ(back.width, 3);
  // Even with an alpha of 4 the colour bytes must come back unchanged, so writing and reading may
  // not multiply them by alpha.
  EXPECT_EQ(back.bytes, plain(3, 2, {1, 2, 3, 4}).bytes);
}

TEST_F(PainterTest, ADrawingThatFailsLeavesNothingBehind) {
  auto failing = [&] {
    painter.pushTint(kBlue);
    painter.pushClip(here, Rect::around({0, 0}, {1, 1}));
    // Throws while the hole's shape is being drawn, so pushMask() never gets to put back its own
    // tint, mask and erasing mark. guard() has to do it, along with the tint and clip pushed
    // above.
    painter.pushMask([] { throw Error("on purpose"); }, true);
  };
  EXPECT_THROW(painter.guard(failing), Error);
  painter.box(here, Rect::around({0, 0}, {200, 100}), 0, kRed);
  end();
  // Far outside the clip of 1 x 1, and red under a blue tint would be black: a clip, tint or mask
  // left behind would show here.
  EXPECT_EQ(at(50, 20), 0xFF0000);
}

TEST_F(PainterTest, OddNumbersAreHarmless) {
  const double odd[] = {0, 1, -3, 0.001, 1e-30, 1e12, 1e30, NAN, INFINITY, -INFINITY, 50};
  Random random(4);
  auto n = [&] { return odd[random.between(0, std::size(odd) - 1)]; };
  auto v = [&] { return Vec2(n(), n()); };
  givePicture("a", plain(20, 20, {0, 255, 0, 255}));
  for (int i = 0; i < 1000; ++i) {
    // Ten frames of 100 rounds each, by turns with the ordinary view and with an odd one, so that
    // odd shapes also meet a sound matrix.
    if (i % 100 == 0) painter.begin(i % 200 ? Rect{v(), v()} : Rect::around({0, 0}, {200, 100}), kWhite);
    // Every third round keeps the plain matrix, so that the odd numbers reach the shapes
    // themselves and are not all lost in an odd placement.
    Matrix m = i % 3 ? Matrix::placed(v(), n(), v()) : Matrix();
    Rect box{v(), v()};
    Stroke stroke{.width = n(), .colour = {}, .dash = n(), .gap = n(), .closed = random.coin()};
    Vec2 points[] = {v(), v(), v(), v(), v()};
    // There are five points, so 9 and -1 name none of them: mesh() has to cope with such numbers
    // too.
    int triangles[] = {0, 1, 2, 2, 1, 9, -1, 0, 3};
    painter.pushClip(m, box);
    painter.box(m, box, n(), {kRed, kBlue});
    painter.ellipse(m, box, kRed);
    painter.pie(m, v(), n(), n(), n(), kRed);
    painter.arc(m, v(), n(), n(), n(), stroke);
    painter.polygon(m, points, kRed);
    painter.line(m, points, stroke);
    painter.mesh(m, points, triangles, kRed);
    painter.picture("a", m, v(), {}, {Part::Round, n(), random.coin(), n()});
    painter.picture("a", m, v(), {}, {Part::Across, n()});
    // A shadow needs a mask of its own, so only every fiftieth round asks for one.
    painter.text(m, "a\n+ 2", {.size = n(), .lineStep = n(), .rim = n(), .shadow = i % 50 ? 0 : n()}, v());
    painter.popClip();
    if (i % 100 == 99) painter.end();
  }
  // An ordinary frame at the end shows that nothing odd has stayed behind in the painter or on the
  // graphics card.
  painter.begin(Rect::around({0, 0}, {200, 100}), kWhite);
  painter.box(here, Rect::around({0, 0}, {20, 20}), 0, kRed);
  end();
  EXPECT_EQ(at(0, 0), 0xFF0000);
}
