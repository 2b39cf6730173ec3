// Layout of text: lines, tags, Hangul, carets.
#include "engine/draw/text.h"

#include <gtest/gtest.h>

#include "engine/base/utf8.h"

namespace {
// How many lines the glyphs stand on.
std::size_t lines(const TextLayout& layout) {
  std::set<float> heights;
  for (auto& g : layout.glyphs) heights.insert(g.at.y);
  return heights.size();
}
}  // namespace

TEST(Text, BreaksAtSpacesAndInsideWordsOnlyWhenAloneTooLong) {
  TextStyle style{.size = 40};
  float word = measure("받았을까요?", style).x;
  struct {
    const char* words;
    double width;
    std::size_t lines;
  } cases[] = {
      {"공을 받았을까요?", word + 5, 2},
      {"받았을까요?", word + 0.1, 1},
      {"받았을까요?", word / 2 + 20, 2},
      {"a\nb\n\nc", 0, 3},
      {"", 100, 0},
      {"a b ", word + 5, 1},
      {"받았을까요? 받았을까요?", 0, 1},
  };
  for (auto& c : cases) {
    TextLayout layout = layOut(c.words, style, Vec2(c.width, 300));
    EXPECT_EQ(lines(layout), c.lines) << c.words;
    if (c.width > 0) EXPECT_LE(layout.size.x, c.width + 0.1) << c.words;
    EXPECT_EQ(layout.carets.size(), characters(c.words).size() + 1);
  }
}

TEST(Text, UnknownTagsAndPlainTextShowAsTyped) {
  struct {
    const char* words;
    std::size_t signs;
  } cases[] = {
      {"3 < 5", 5},
      {"1++×=2", 6},
      {"<x>a</x>", 8},
      {"<b>ab</b>", 2},
      {"<color=sun>a</color>", 1},
      {"<color=nothing>a", 16},
      {"</b>a", 5},
      {"<size=-3>a", 10},
      {"<size=2em>a</size>", 1},
      {"<b", 2},
      {"<voffset=1><size=3><u>1</u></voffset></size><space=-2.2em>2", 2},
  };
  for (auto& c : cases) EXPECT_EQ(layOut(c.words, {}).glyphs.size(), c.signs) << c.words;
  EXPECT_EQ(layOut("<b>ab</b>", {.tags = false}).glyphs.size(), 9u);
}

TEST(Text, ComposesHangulAndKeepsBrokenBytesHarmless) {
  EXPECT_EQ(characters("\u1112\u1161\u11AB"), U"한");
  EXPECT_EQ(characters("ㅎㅏ"), U"ㅎㅏ");  // letters for themselves, as typed on a keyboard
  EXPECT_EQ(characters("a\xFF\xE3\x81"), U"a\uFFFD\uFFFD\uFFFD");
  EXPECT_EQ(utf8(U"a한×😀"), "a한×😀");
}

TEST(Text, AlignsInItsBoxAndFindsCarets) {
  TextLayout start = layOut("12", {.size = 40, .across = Align::Start, .down = Align::Start}, {200, 100});
  EXPECT_NEAR(start.carets[0].x, -100, 0.01);
  EXPECT_NEAR(start.carets[0].y, 30, 0.01);
  TextLayout end = layOut("12", {.size = 40, .across = Align::End, .down = Align::End}, {200, 100});
  EXPECT_NEAR(end.carets.back().x, 100, 0.01);
  EXPECT_NEAR(end.carets[0].y, -30, 0.01);
  EXPECT_EQ(start.caretNear({1000, 30}), 2u);
  EXPECT_EQ(start.caretNear(start.carets[1] + Vec2(2, 5)), 1u);
  EXPECT_NEAR(layOut("", {.across = Align::Middle}, {200, 100}).carets[0].x, 0, 0.01);
}

TEST(Text, CentredLinesAreOfLikeLength) {
  auto lines = [](std::string_view words, Align across) {
    TextLayout layout = layOut(words, {.size = 40, .across = across}, {400, 200});
    std::map<float, float> ends;  // by the line's height
    for (Vec2 caret : layout.carets) ends[-caret.y] = std::max(ends[-caret.y], caret.x);
    return ends;
  };
  const char* words = "Plus and minus to twenty 2";
  auto middle = lines(words, Align::Middle), start = lines(words, Align::Start);
  ASSERT_EQ(middle.size(), 2u);
  ASSERT_EQ(start.size(), 2u);
  EXPECT_NEAR(middle.begin()->second, middle.rbegin()->second, 80);
  EXPECT_GT(start.begin()->second, start.rbegin()->second + 120);
}

TEST(Text, ShrinksUntilWholeWordsFit) {
  Vec2 box{300, 120};
  TextStyle small = fitted("Multiplication tables", {.size = 88}, box);
  EXPECT_LT(small.size, 88);
  EXPECT_LE(measure("Multiplication", small).x, 300);
  EXPECT_EQ(fitted("7", {.size = 88}, box).size, 88);
  EXPECT_EQ(fitted("far too much text for any such small box, as one can see", {.size = 88}, {50, 50}).size, style::note);
}
