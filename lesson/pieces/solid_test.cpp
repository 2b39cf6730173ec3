// Dice turn as real ones, nets close to boxes, and a face is found where it is seen.
#include "lesson/pieces/solid.h"

#include "engine/ui/style.h"
#include "engine/ui/ui_test.h"

namespace {
// The face that points this way on the screen.
int towards(const Solid& solid, const Pose& pose, Vec3 way) {
  for (int i = 0; i < solid.faces.count(); ++i)
    if (dot(pose * solid.faces[i].out(), way) > 0.99f) return i;
  return -1;
}
}  // namespace

TEST(Solid, ADieTurnsAboutTheTouchedFace) {
  // The four numbers round each one, in the order in which a turn brings them.
  const std::vector<int> rings[] = {{}, {3, 2, 4, 5}, {1, 3, 6, 4}, {2, 1, 5, 6}, {1, 2, 6, 5}, {3, 1, 4, 6}, {2, 3, 5, 4}};
  auto next = [&](int round, int number, int by) {
    auto at = std::ranges::find(rings[round], number) - rings[round].begin();
    return rings[round][static_cast<std::size_t>((at + by) % 4)];
  };
  int positions = 0;
  for (int top = 1; top <= 6; ++top) {
    for (int right : rings[top]) {
      int front = next(right, top, 1);
      Solid die = Solid::die({top, right, front}, 1, style::white);
      const struct {
        Solid::Side touched;
        std::array<int, 3> seen;
      } turns[] = {{Solid::Top, {top, front, next(top, front, 3)}},
                   {Solid::Right, {next(right, top, 3), right, top}},
                   {Solid::Front, {right, next(front, right, 3), front}}};
      for (auto& t : turns) {
        Pose pose = Pose::turned(die.faces[t.touched].out(), 90);
        std::array<int, 3> seen;
        const Vec3 ways[] = {{0, 1, 0}, {1, 0, 0}, {0, 0, 1}};
        for (std::size_t i = 0; i < 3; ++i) seen[i] = die.faces[towards(die, pose, ways[i])].picture.back() - '0';
        EXPECT_EQ(seen, t.seen) << top << right << front << " touched at " << t.touched;
      }
      ++positions;
    }
  }
  EXPECT_EQ(positions, 24);
}

TEST(Solid, EveryNetClosesToABox) {
  // Which lengths each face has: width and height, in the box's x, y and z.
  const struct {
    const char *rows, *sizes;
  } nets[] = {{"243/.0./.5./.1.", "XYXYYZYZXZXZ"}, {"..4./0213/..5.", "XYXYZYZYXZXZ"},  {"...4/2031/.5..", "XYXYZYZYXZXZ"}, {".5../021./..43", "XYXYZYYZXZZX"},
              {"..435/021..", "XYXYZYYZXZXZ"},     {".2./.1./435/..0", "XYYXYZYZXZXZ"}, {"..42/031./5...", "XYXYYZZYXZXZ"}, {"24./.03/.5./.1.", "XYXYYZZYXZXZ"},
              {"0../42./.15/..3", "XYYXYZZYXZZX"}, {"0.../4253/...1", "XYYXYZYZXZXZ"},  {"..4./0213/.5..", "XYXYZYZYXZZX"}};
  const Vec3 size{3, 1, 2};
  const float lengths[] = {3, 1, 2};
  for (auto& n : nets) {
    Solid flat = Solid::net(n.rows, size, 0, style::sun), box = Solid::net(n.rows, size, 1, style::sun);
    std::set<std::string> sides;
    for (int i = 0; i < 6; ++i) {
      const Face& face = box.faces[i];
      EXPECT_EQ(face.size, Vec2(lengths[n.sizes[i * 2] - 'X'], lengths[n.sizes[i * 2 + 1] - 'X'])) << n.rows << " " << i;
      EXPECT_EQ(flat.faces[i].size, face.size);
      EXPECT_NEAR(flat.faces[i].middle.z, 0, 1e-5);
      Vec3 out = face.out(), away = face.middle - out * (std::abs(dot(out, size)) / 2);
      EXPECT_LT(dot(away, away), 1e-8) << n.rows << " " << i;
      sides.insert(joined(std::lround(out.x), std::lround(out.y), std::lround(out.z)));
    }
    EXPECT_EQ(sides.size(), 6u) << n.rows;
    EXPECT_EQ(towards(box, {}, {0, 0, 1}), 0) << n.rows;
  }
}

class SolidTest : public UiTest {};

TEST_F(SolidTest, AFingerTurnsABoxAndFindsItsFaces) {
  openCanvas(R"xml(<object name="Box"><SolidView touchable="true" turns="true"/></object>)xml");
  Ref<SolidView> box = find("Box")->get<SolidView>();
  box->solid = Solid::box({300, 300, 300}, style::sun);
  const struct {
    Vec2 at;
    int face;
  } cases[] = {{{0, 1.5}, Solid::Top}, {{1.4, 0}, Solid::Right}, {{-1, -0.5}, Solid::Front}, {{2, 1.9}, -1}};
  for (auto& c : cases) EXPECT_EQ(box->faceAt(c.at), c.face) << c.at.x << "," << c.at.y;
  EXPECT_TRUE(box->covers({0, 0}));
  EXPECT_FALSE(box->covers(box->bounds().max));  // the corner of its rectangle is empty

  box->pose = {};
  down({0, 0});
  slide({-90, 0});  // a quarter turn brings the right side to the front
  up({-90, 0});
  EXPECT_EQ(box->faceAt({}), Solid::Right);
  box->spin({1, 0, 0}, 90);
  seconds(0.1);
  box->spin({1, 0, 0}, 90);  // goes on from the end of the first
  seconds(0.5);
  EXPECT_EQ(towards(box->solid, box->pose, {0, 0, 1}), Solid::Right);
  EXPECT_EQ(towards(box->solid, box->pose, {0, 1, 0}), Solid::Bottom);
  EXPECT_EQ(errors.size(), 0u);
}
