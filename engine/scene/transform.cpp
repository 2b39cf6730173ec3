/*
 * Works out places by walking up the parents at each call; nothing is cached, so a changed field
 * shows at once.
 */
#include "engine/scene/transform.h"

#include "engine/scene/scene_object.h"

Vec2 Transform::fullSize() const { return stretch == Vec2() || !parent_ ? size : size + stretch * parent_->fullSize(); }

Matrix Transform::localMatrix() const {
  Vec2 from = at;
  // For a 4 x 2 parent with a central pivot, anchor 1,1 adds (-2,-1) + (4,2) = (2,1).
  if (parent_ && parent_->size + parent_->stretch != Vec2()) from += parent_->rect().min + anchor * parent_->fullSize();
  Matrix m = Matrix::placed(from, turn, scale);
  if (mirrored) m.x.x = -m.x.x, m.y.x = -m.y.x;
  if (upsideDown) m.x.y = -m.x.y, m.y.y = -m.y.y;
  return m;
}

Matrix Transform::matrix() const { return parent_ ? parent_->matrix() * localMatrix() : localMatrix(); }

void Transform::moveTo(Vec2 world) {
  Vec2 inParent = parent_ ? parent_->toOwn(world) : world;
  // Only the difference is added, so the anchor's share stays out of `at`.
  at += inParent - localMatrix().at;
}

float Transform::worldDepth() const { return depth + (parent_ ? parent_->worldDepth() : 0); }

float Transform::worldTurn() const { return turn + (parent_ ? parent_->worldTurn() : 0); }

void Transform::turnTo(double worldDegrees) { turn = static_cast<float>(worldDegrees - (parent_ ? parent_->worldTurn() : 0)); }

// One flip reverses the sense of turning; two cancel out.
void Transform::turnBy(double degrees) { turn += static_cast<float>(mirrored != upsideDown ? -degrees : degrees); }

Vec2 Transform::worldScale() const { return parent_ ? scale * parent_->worldScale() : scale; }

Rect Transform::worldRect() const { return matrix().box(rect()); }
