// Rubber bands between pegs, pulled as a child does it.
#include "sandbox/boards/simple_liner.h"

#include "engine/base/random.h"
#include "engine/scene/test_world.h"
#include "engine/ui/style.h"

class SimpleLinerTest : public WorldTest {
 protected:
  // Ten by ten cells of one unit, the left top at -5, 5.
  SimpleLiner& board(const char* attributes = "") {
    open(joined(R"xml(<object name="Bar" shown="false"><TestBar/><BoxCollider/><Line countsInParent="true"/></object><object name="Board" )xml", attributes,
                R"xml(><SimpleLiner linePrefab="/Bar"/></object>)xml"));
    DotGrid pegs;
    pegs.layOut({-5, 5}, {5, -5}, 10, 10);
    SimpleLiner& bands = *find("Board")->get<SimpleLiner>();
    bands.SetupGrid(pegs.gridVerticesArray);
    return bands;
  }
  static Vec2 peg(GridIndex at) { return {static_cast<float>(at[0] - 5), static_cast<float>(5 - at[1])}; }
  static void pull(SimpleLiner& bands, Vec2 from, Vec2 to) {
    PointEventData e;
    e.InputBeginWorldPosition = from;
    bands.OnInputBegin(e);
    e.InputDraggingWorldPosition = e.InputEndWorldPosition = to;
    bands.OnInputDrag(e);
    bands.OnInputEnd(e);
  }
  // From a new band between its upper corners.
  static void makeSquare(SimpleLiner& bands, int column, int row, int side) {
    bands.PutLineOnVertex({column, row}, {column + side, row}, style::ink, "Red");
    pull(bands, peg({column, row}) + Vec2(side / 2.f, 0), peg({column, row + side}));
    pull(bands, peg({column, row}) + Vec2(side / 2.f, -side / 2.f), peg({column + side, row + side}));
  }
  // Every band's corners, as pegs.
  static std::string figures(const SimpleLiner& bands) {
    std::set<std::string> all;
    std::set<const LineVertex*> seen;
    for (auto& first : bands.pooledLineVertices) {
      std::set<std::string> corners;
      for (const LineVertex* v = first.get(); v && seen.insert(v).second;) {
        corners.insert(joined(std::lround(v->vertexPosition.x + 5), ",", std::lround(5 - v->vertexPosition.y), " "));
        auto [a, b] = bands.GetAdjoinedVertice(*v);
        v = seen.contains(a) ? b : a;
      }
      std::string figure;
      for (const std::string& corner : corners) figure += corner;
      if (!figure.empty()) all.insert(figure + "| ");
    }
    std::string text;
    for (const std::string& figure : all) text += figure;
    return text;
  }
  static void saveAndRestore(SimpleLiner& bands) {
    bands.SetLineCoordes();
    List<LineCoordsIndex> saved;
    for (const Ref<Line>& side : bands.pooledLines) saved.push_back(side->LineCoordsIndex);
    bands.Reset();
    for (const LineCoordsIndex& side : saved) bands.PutLineOnVertexForBoardLoading(side.startIndex, side.endIndex, "Red", style::ink);
  }
};

TEST_F(SimpleLinerTest, SquaresSideBySideStayWhole) {
  SimpleLiner& bands = board();
  makeSquare(bands, 2, 3, 2);
  makeSquare(bands, 4, 3, 2);  // its left side lies on the first one's right side
  const std::string both = "2,3 2,5 4,3 4,5 | 4,3 4,5 6,3 6,5 | ";
  EXPECT_EQ(figures(bands), both);
  EXPECT_EQ(bands.pooledLines[0]->name().substr(0, 11), "simpleline_");
  saveAndRestore(bands);
  EXPECT_EQ(figures(bands), both);
  pull(bands, peg({6, 5}), peg({8, 7}));
  pull(bands, peg({3, 3}), peg({3, 1}));
  EXPECT_EQ(figures(bands), "2,3 2,5 3,1 4,3 4,5 | 4,3 4,5 6,3 8,7 | ");
  EXPECT_EQ(bands.pooledLines.count(), 9);
}

TEST_F(SimpleLinerTest, WhatADropDoes) {
  struct Pull {
    Vec2 from, to;
  };
  const Vec2 left = peg({2, 5}), right = peg({6, 5}), middle = peg({4, 5});
  struct {
    const char* what;
    bool another;  // there is a second band
    List<Pull> pulls;
    const char* figures;
  } cases[] = {
      {"an end moves", false, {{right, {3.2f, 2.9f}}}, "2,5 8,2 | "},
      {"beside the band nothing is grabbed", false, {{{-1, 0.6f}, {3, 3}}}, "2,5 6,5 | "},
      {"a side opens", false, {{middle, peg({4, 2})}}, "2,5 4,2 6,5 | "},
      {"let go on its own line", false, {{middle, middle}}, "2,5 4,5 6,5 | "},
      {"and pulled from there", false, {{middle, middle}, {middle, peg({4, 2})}}, "2,5 4,2 6,5 | "},
      {"dropped on an end the side is whole again", false, {{middle, left}}, "2,5 6,5 | "},
      {"the ends don't meet", false, {{right, left}}, "2,5 6,5 | "},
      {"nor beside another band", true, {{right, left}}, "0,0 9,0 | 2,5 6,5 | "},
      {"a lone triangle keeps its corners", false, {{middle, peg({4, 2})}, {right, left}}, "2,5 4,2 6,5 | "},
      {"beside another band it folds", true, {{middle, peg({4, 2})}, {right, left}}, "0,0 9,0 | 2,5 4,2 | "},
      {"of four one goes", false, {{middle, peg({4, 2})}, {middle, peg({4, 8})}, {right, peg({4, 2})}}, "2,5 4,2 4,8 | "},
      {"bands may meet in a peg", true, {{right, peg({9, 0})}}, "0,0 9,0 | 2,5 9,0 | "},
  };
  for (auto& test : cases) {
    SimpleLiner& bands = board();
    bands.PutLineOnVertex({2, 5}, {6, 5}, style::ink, "Blue");
    if (test.another) bands.PutLineOnVertex({0, 0}, {9, 0}, style::ink, "Red");
    for (const Pull& p : test.pulls) pull(bands, p.from, p.to);
    EXPECT_EQ(figures(bands), test.figures) << test.what;
    EXPECT_EQ(bands.corners().count(), bands.pooledLines.count()) << test.what;
    for (const Ref<Line>& side : bands.pooledLines) EXPECT_TRUE(side->LineColorType == "Blue" || test.another) << test.what;
  }
}

TEST_F(SimpleLinerTest, ThousandsOfPullsAndRestoresLeaveClosedBands) {
  SimpleLiner& bands = board();
  for (int i = 0; i < 4; ++i) makeSquare(bands, 2 * i, i, 2);
  Random random(5);
  for (int i = 0; i < 3000; ++i) {
    Ref<Line> side = random.pick(bands.pooledLines);
    pull(bands, lerp(side->startPosition(), side->endPosition(), random.unit()), {random.real(-6, 6), random.real(-6, 6)});
    frames(1);
    ASSERT_EQ(bands.corners().count(), bands.pooledLines.count()) << i;
    if (i % 10) continue;
    std::string before = figures(bands);
    ASSERT_EQ(std::count(before.begin(), before.end(), '|'), 4) << i << ": " << before;
    saveAndRestore(bands);
    ASSERT_EQ(figures(bands), before) << i;
  }
  EXPECT_TRUE(errors.empty());
}

// While answers are marked, boards stand elsewhere and smaller.
TEST_F(SimpleLinerTest, BandsFollowTheirBoard) {
  SimpleLiner& bands = board(R"xml(at="3,1" scale="0.5")xml");
  bands.PutLineOnVertex({0, 0}, {10, 0}, style::ink, "Red");
  const SceneObject& side = bands.pooledLines[0]->object();
  EXPECT_EQ(side.at, Vec2(0, 5));
  EXPECT_FLOAT_EQ(side.size.x, 10);
}
