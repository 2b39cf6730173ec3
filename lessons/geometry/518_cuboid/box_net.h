// A box cut open and laid flat: six faces in one of the eleven ways.
//
//   <image …><BoxNet picked="/GameController.FaceClick"/><BoxCollider/></image>
//   net->lay(4, {1, 2, 3});  net->colours = …;
//   number().from(0).to(1).in(1.5).each([net](double share) { net->folded = share; });
#pragma once
#include <array>

#include "lesson/pieces/solid.h"

// Rows from the top; the digit is the face's number.
inline constexpr const char* kNets[] = {"243/.0./.5./.1.", "..4./0213/..5.",  "...4/2031/.5..",  ".5../021./..43", "..435/021..",   ".2./.1./435/..0",
                                        "..42/031./5...",  "24./.03/.5./.1.", "0../42./.15/..3", "0.../4253/...1", "..4./0213/.5.."};
constexpr int kNetCount = 11;

// Where a face lies in the net's rows, by its number.
std::array<Vec2, 6> netCells(int net);

class BoxNet : public Element, public TakesPresses {
 public:
  Event picked;         // a face's number
  bool ribbon = false;  // round the box once it is folded
  bool lines = false;   // each half unit, so that sides can be counted
  bool turns = false;   // once it is folded, so that each side can be seen
  FIELDS(BoxNet, picked, ribbon, lines, turns)

  List<Colour> colours;     // of the faces; one for all when there is only one
  List<std::string> signs;  // on them
  double folded = 0;        // 0: flat, 1: a box, seen from its corner

  // Length, height and depth; the whole net is fitted into the object's rectangle, or drawn at `scale`.
  void lay(int net, std::array<double, 3> lengths, double scale = 0);
  // The finished box, with this face to be seen.
  void closeWith(int face);
  double fitting() const;  // the scale at which it fills the rectangle
  Vec2 middleOf(int face) const { return object().toWorld(flat_.faces[face].middle.flat()); }

  void onClick(PointerEvent& e) override;
  bool takesPresses() const override { return !picked.empty(); }
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void update() override;

 private:
  Pose view() const;
  std::string_view rows_;
  Vec3 size_;  // of the box, in its own space
  Solid flat_;
  double turned_ = 0;  // degrees, up to two rounds
  double step_ = 1;    // of the lines on the faces, half a unit
  Vec2 whole_, room_;  // the room when the net lies
};
