// The child's line on a board of dots. Either taps make it, dot after dot, and a second one takes a dot out of it again; or it is drawn from one
// dot to another, and a tap only marks one.
//
//   <object name="Mine"><JoinedLine dots="/Dots/*" line="/Lines/Mine"/></object>
//   <shape-visual …><CircleCollider radius="0.4"/><LineDot joins="/Mine"/><image name="Check" …/></shape-visual>
//   joined->open(JoinedLine::Tapped);  …  joined->ends()
#pragma once
#include "engine/ui/pointer.h"
#include "engine/ui/shapes.h"

class JoinedLine : public Component {
 public:
  enum How { Drawn, Tapped };

  List<Ref<SceneObject>> dots;  // each with a mark "Check" below it
  Ref<LineVisual> line;
  FIELDS(JoinedLine, dots, line)

  void open(How how);
  void tap(int dot);
  void pull(int dot, Vec2 finger);
  void drop(Vec2 finger);  // on no dot it leaves nothing

  const List<int>& ends() const { return ends_; }  // the dots' numbers, from the first one on
  List<int> corners() const;                       // without the dots on a straight way between two others
  List<Vec2> places() const;
  bool isDrawn() const { return how_ == Drawn; }

 private:
  int dotAt(Vec2 place) const;  // or -1
  void show();

  How how_ = Tapped;
  List<int> ends_;
};

class LineDot : public Component, public TakesPresses, public TakesDrags {
 public:
  Ref<JoinedLine> joins;
  FIELDS(LineDot, joins)

  void onClick(PointerEvent&) override { joins->tap(number()); }
  void onDrag(PointerEvent& e) override { joins->pull(number(), e.world); }
  void onEndDrag(PointerEvent& e) override { joins->drop(e.world); }
  bool takesDrags() const override { return joins->isDrawn(); }

 private:
  int number() const { return joins->dots.find(Ref<SceneObject>(&object())); }
};
