#include "lessons/measuring/pieces/item_move.h"

#include "engine/scene/tween.h"
#include "engine/scene/world.h"
#include "lesson/pieces/lively.h"

COMPONENT(ItemMove)

void ItemMove::startAt(Vec2 home) {
  for (const auto& copy : made_) destroy(&copy->object());
  made_.clear();
  row_.clear();
  stopTweens(&object());
  object().at = home;
}

Ref<ItemMove> ItemMove::makeCopy() {
  Ref<ItemMove> copy = copyWith(Ref<ItemMove>(this));
  copy->origin_ = this;
  made_.push_back(copy);
  return copy;
}

void ItemMove::lay() {
  Ref<ItemMove> copy = makeCopy();
  row_.push_back(copy);
  lively::note(row_.count());
  move(copy).to(placeInRow(row_.count() - 1)).in(0.3);
}

Vec2 ItemMove::placeInRow(int place) const {
  Vec2 size = object().fullSize();
  return start->position() + Vec2(size.x * (place + 0.5f), below ? -size.y / 2 : size.y / 2);
}

void ItemMove::closeUp() {
  for (int i = 0; i < row_.count(); ++i) move(row_[i]).to(placeInRow(i)).in(0.2);
}

void ItemMove::goAway() {
  origin_->made_.remove(this);
  origin_->row_.remove(this);
  origin_->closeUp();
  origin_->changed();
  lively::puff(position());
  destroy(&object());
}

void ItemMove::onClick(PointerEvent&) {
  if (origin_) return goAway();
  if (isCloneAllowed) lively::hop(&object());
}

void ItemMove::onBeginDrag(PointerEvent& e) {
  if (origin_) {
    origin_->row_.remove(this);
    origin_->closeUp();
    origin_->changed();
  } else if (isCloneAllowed) {
    Ref<ItemMove> copy = makeCopy();
    e.dragged = copy;
    changed();
    return copy->carried_.take(*copy, e.pressedAt);
  }
  carried_.take(*this, e.pressedAt);
}

void ItemMove::onEndDrag(PointerEvent&) {
  constexpr double kNear = 1;
  Ref<ItemMove> owner = origin_ ? origin_ : Ref<ItemMove>(this);
  Vec2 next = owner->placeInRow(owner->laid());
  const Vec2 away = position() - next;
  if (std::abs(away.x) > std::max<double>(kNear, object().fullSize().x) || std::abs(away.y) > kNear) {  // it doesn't touch its place
    if (!origin_) return void(carried_.letGo());
    if (distance(position(), origin_->position()) < kNear || !isInReach(object())) goAway();
    return;
  }
  move(&object()).to(next).in(0.12);
  if (!origin_) return;
  owner->row_.push_back(this);
  lively::note(owner->laid());
  owner->changed();
}
