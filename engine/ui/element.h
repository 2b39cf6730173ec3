// The base of what lies on a canvas or in the world and can be seen: pictures, labels, controls.
#pragma once
#include "engine/scene/canvas.h"
#include "engine/scene/visual.h"

// How long a design pixel is in an object's own space: 1 on a usual canvas, 0.01 in the world.
double pixelOf(const SceneObject& object);

class Element : public Visual {
 public:
  // On a canvas the pointer meets its rectangle; in the world things are touched by their colliders. Off, what lies below is met.
  bool touchable = false;
  FIELDS(Element, touchable)

  // The rectangle that it fills, in its own space: the object's, or its natural one when the object has no size.
  Rect bounds() const override;
  Vec2 drawnSize() const { return bounds().size(); }
  double pixel() const { return pixelOf(object()); }

  // Whether a place in its own space belongs to it.
  virtual bool covers(Vec2 own) const { return bounds().holds(own); }
  // How far beside it a finger still means it, each way: controls reach farther than they look.
  virtual Vec2 reach() const { return {}; }

 protected:
  virtual Rect naturalBounds() const { return {}; }  // in design pixels
  Rect aroundPivot(Vec2 size) const;                 // a rectangle of that size, the object's pivot at the origin
  Matrix inPixels(const Matrix& place) const;        // to draw in design pixels, wherever it stands
};

// Switches an object's element and colliders deaf to the pointer, or back: what is in hand should not hide what lies below.
void setTouchable(const Ref<SceneObject>& object, bool touchable);
