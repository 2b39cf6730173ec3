// Small solids: boxes, dice, cylinders and nets that fold. They are seen from any side, a finger turns them, and each face can be touched.
//
//   <object name="Box" at="3,1"><SolidView turns="true"/><CircleCollider radius="1.5"/></object>
//   box->solid = Solid::box({2, 1, 1.5}, style::sun);                  // in the lengths of its object's own space
//   box->solid.faces[Solid::Top].colour = style::numbers;
//   if (int face = box->faceAt(finger); face >= 0) …
//
//   die->solid = Solid::die({1, 2, 3}, 1.2, style::white);
//   die->spin(die->solid.faces[face].out(), 90).then([this] { … });    // a quarter turn about the touched face
//
// A die drawn elsewhere: Solid::die(…).draw(painter, place, Pose::fromCorner()).
#pragma once
#include <array>
#include <string_view>

#include "engine/base/vec3.h"
#include "engine/ui/element.h"
#include "engine/ui/pointer.h"

// Where a body's own axes point.
struct Pose {
  Vec3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};
  constexpr Vec3 operator*(Vec3 own) const { return x * own.x + y * own.y + z * own.z; }
  constexpr Pose operator*(const Pose& first) const { return {*this * first.x, *this * first.y, *this * first.z}; }
  static Pose turned(Vec3 axis, double degrees);  // anticlockwise for who looks against the axis
  // As dice are drawn: the viewer stands so many degrees to the right of the front and above it.
  static Pose fromCorner(double right = 35, double above = 28);
};

struct Face {
  Vec3 middle, right, up;  // in the body's space; right and up are 1 long
  Vec2 size;
  Colour colour;
  std::string picture;  // on it: "pips:5"
  float radius = 0;     // of its corners
  constexpr Vec3 out() const { return cross(right, up); }
  constexpr Vec3 at(Vec2 own) const { return middle + right * own.x + up * own.y; }
  // From its own plane to the picture: all that a Painter draws can stand on it.
  Matrix matrix(const Pose& pose) const { return {(pose * right).flat(), (pose * up).flat(), (pose * middle).flat()}; }
};

struct Solid {
  enum Side { Front, Back, Right, Left, Top, Bottom };  // the faces of a box and a die; a cylinder has two, its top and its bottom

  List<Face> faces;
  Colour body;         // what shows between the faces: behind round corners, and a cylinder's side
  bool round = false;  // the body's side is shaded as a cylinder's
  bool open = false;   // its inside can be seen

  static Solid box(Vec3 size, Colour colour, float radius = 0);
  static Solid cylinder(Vec3 size, Colour colour);
  // Eyes on the top, on the right and in front; opposite ones make seven. 0: a blank face.
  static Solid die(std::array<int, 3> seen, float side, Colour colour);
  // Rows of face numbers from the top: "243/.0./.5./.1." Flat at 0, a box of this size at 1, with face 0 in front.
  static Solid net(std::string_view rows, Vec3 size, double folded, Colour colour);

  void draw(Painter& painter, const Matrix& place, const Pose& pose, Colour tint = {}) const;
  int faceAt(Vec2 own, const Pose& pose) const;       // the front-most there, or -1
  std::vector<Vec2> outline(const Pose& pose) const;  // round all that is seen
};

// On a canvas it is touched where it is seen, in the world by a collider beside it.
class SolidView : public Element, public TakesDrags {
 public:
  bool turns = false;  // by a finger
  FIELDS(SolidView, turns)

  Solid solid;
  Pose pose = Pose::fromCorner();

  void roll(Vec2 degrees);                // the near side goes that way
  Tween spin(Vec3 axis, double degrees);  // about an axis of its own
  int faceAt(Vec2 world) const { return solid.faceAt(object().toOwn(world), pose); }

  Rect bounds() const override;
  bool covers(Vec2 own) const override;
  bool takesDrags() const override { return turns; }
  bool dragsAtOnce() const override { return true; }
  void onDrag(PointerEvent& e) override { roll(e.moved * 100); }  // a degree for each design pixel
  void draw(Painter& painter, const Matrix& place, Colour tint) override { solid.draw(painter, place, pose, colour * tint); }

 private:
  void endSpin();
  Tween spin_;
  Pose goal_;
};
