// A number line on which two markers bound a range. A marker is a full or a hollow circle; past an end it is an arrow.
#pragma once
#include "engine/ui/image.h"
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"
#include "lesson/pieces/fine_pull.h"

class Code_511 : public Component {
 public:
  List<Ref<Image>> codeImg;  // the two markers
  Ref<LineVisual> lineRenderer;
  Ref<Transform> startPos, endPos, leftPos, rightPos;  // the line's ends, and where arrows stand beside it
  FIELDS(Code_511, codeImg, lineRenderer, startPos, endPos, leftPos, rightPos)

  int valueCnt = 10;    // steps of the line
  int firstNumber = 0;  // at its start; each tenth of the line is one more

  struct Marker {
    int value = 0;  // steps from the start; -1 and valueCnt + 1 are the arrows
    bool full = true;
    bool operator==(const Marker&) const = default;
  };
  std::array<Marker, 2> markers;

  void Init(int steps, int first);
  void beginDrag(int marker, Vec2 finger) { pull_.begin(codeImg[marker]->position(), finger); }
  void drag(int marker, Vec2 finger);
  void endDrag() { bubble_.hide(); }
  void click(int marker);
  void show(int marker, Marker to);  // glides there
  bool isArrow(int marker) const { return markers[marker].value < 0 || markers[marker].value > valueCnt; }
  double place(double value) const;      // of so many steps, in the world
  std::string written(int value) const;  // the number there: "37", "37.5"

 protected:
  void awake() override;
  void lateUpdate() override;

 private:
  void look(int marker);
  FinePull pull_;  // where steps are narrower than a finger
  PullBubble bubble_;
};
