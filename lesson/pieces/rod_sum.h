// A sum told by number rods: three of them side by side, their numbers below. One is missing, and the child puts a rod in its place. Of a
// missing number above ten the whole tens stand there from the start.
#pragma once
#include <array>

#include "engine/ui/image.h"
#include "engine/ui/label.h"

class RodSum : public Component {
 public:
  List<Ref<Image>> rods;    // from the left; behind the sum's three may stand a fixed ten
  List<Ref<Label>> texts;   // the sum's numbers
  Ref<Image> gap;           // stands where a rod is missing
  Ref<SceneObject> ask;     // the question mark on it
  Ref<SceneObject> box;     // the frame of the missing number
  List<Colour> colors;      // of the numbers 1 to 10; ink when there are none
  std::string empty = "?";  // what the missing number reads before a rod is there
  FIELDS(RodSum, rods, texts, gap, ask, box, colors, empty)

  using Numbers = std::array<int, 3>;
  static constexpr int ten = 3;  // the fixed rod's place among `rods`

  // Shows the board, which is hidden before.
  void setQuestion(Numbers numbers, int missing);
  // The child's rod with the tens below it; 0 takes it away.
  void setReply(int length);
  int reply() const { return reply_; }
  int missingNumber() const { return numbers_[at(missing_)]; }
  Numbers numbersWithReply() const;

  const Ref<Image>& replyRod() const { return rods[at(missing_)]; }
  const Ref<Label>& replyText() const { return texts[at(missing_)]; }

  // Shows how one rod fits another: a copy of it stands on top of the other, or lies over the other's upper end.
  void compare(const Ref<Image>& copy, int rod, int other, bool within);
  // A dashed line from one rod's side across to another's says how high both sides are.
  void level(int from, int to, int units) const;

 private:
  Vec2 sideOf(int rod, int units, double side) const;  // -1: left, 0: its middle, 1: right
  static std::size_t at(int place) { return static_cast<std::size_t>(place); }
  int length(int rod) const { return rod == ten ? 10 : rod == missing_ ? reply_ : numbers_[at(rod)]; }
  void showRod(int rod);

  Numbers numbers_{};
  int missing_ = 0, reply_ = 0;
  int given_ = 0;  // units of the missing rod that stand there from the start
};
