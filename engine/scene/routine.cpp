/*
 * Keeps started routines and moves them on, in a frame's updates or after its drawing. Routines
 * that await one another form a chain with one root, whose leaf, the innermost, is what step()
 * resumes. Stopping only sets flags in the state shared with the Ticket; sweep() later destroys
 * the coroutine but spares a running one, since destroying a coroutine that isn't suspended is
 * undefined.
 */
#include "engine/scene/routine.h"

#include "engine/scene/component.h"
#include "engine/scene/world.h"

bool Routine::step() {
  auto& root = handle_.promise();
  for (;;) {
    auto* leaf = root.leaf;
    if (leaf->wait.ready && !leaf->wait.ready(leaf->wait.self)) return true;
    // Cleared before resuming, since the awaiter it points to is gone once the coroutine moves on.
    leaf->wait = {};
    Handle::from_promise(*leaf).resume();
    if (root.leaf != leaf) continue;                       // began another routine: run it at once
    if (!Handle::from_promise(*leaf).done()) return true;  // waits for a later frame
    // Only the outermost routine's error leaves here; a child's is rethrown inside its caller when
    // that resumes.
    if (!leaf->parent) {
      if (leaf->error) std::rethrow_exception(std::exchange(leaf->error, {}));
      return false;
    }
    root.leaf = leaf->parent;  // ended: its caller goes on now
  }
}

bool Routine::usesDestroyed() const {
  for (auto* p = handle_.promise().leaf; p; p = p->parent)
    if (p->self && p->self->isDestroyed()) return true;
  return false;
}

Ticket Routines::start(const Ref<Component>& owner, Routine routine) {
  Ticket ticket;
  ticket.state_ = std::make_shared<Ticket::State>();
  if (!routine.handle_) return ticket.state_->done = true, ticket;
  // Entries sit behind pointers because the first stretch may start more routines, and live_ then
  // grows while this one runs.
  live_.push_back(std::make_unique<Entry>(Entry{std::move(routine), owner, owner.get(), ticket.state_, Time::frame}));
  step(*live_.back());
  return ticket;
}

void Routines::stopAll(const Component* owner) {
  for (auto& e : live_)
    if (e->ownerPointer == owner) e->state->stop = e->state->done = true;
}

void Routines::step(Entry& entry) {
  entry.running = true;
  bool more = false;
  try {
    more = entry.routine.step();
  } catch (...) {
    guarded(entry.owner, "routine", [error = std::current_exception()] { std::rethrow_exception(error); });
  }
  entry.running = false;
  if (!more)
    entry.state->stop = entry.state->done = true;
  else
    anyWaitsForDrawing_ |= entry.routine.waitsForDrawing();
}

void Routines::update(bool afterDrawing) {
  // The flag is taken down here and raised again by step(), or by a paused routine that still
  // waits for drawing.
  if (afterDrawing && !std::exchange(anyWaitsForDrawing_, false)) return;
  bool ended = false;
  // n is fixed beforehand, so routines started during this pass aren't visited by it.
  for (std::size_t i = 0, n = live_.size(); i < n; ++i) {
    Entry& e = *live_[i];
    if (e.state->stop || !e.owner) {
      ended = true;
      continue;
    }
    if (e.state->paused) {
      anyWaitsForDrawing_ |= e.routine.waitsForDrawing();
      continue;
    }
    if (e.state->waitIsOver) [[unlikely]] {
      e.state->waitIsOver = false;
      e.routine.endWait();
    }
    if (e.routine.waitsForDrawing() != afterDrawing) continue;
    if (!afterDrawing && e.born == Time::frame) continue;  // begun in this frame's updates: goes on in the next
    step(e);
    ended |= e.state->stop;
  }
  if (ended) sweep();
}

void Routines::forgetDestroyed() {
  for (auto& e : live_)
    if (e->routine.usesDestroyed()) e->state->stop = e->state->done = true;
  sweep();
}

void Routines::sweep() {
  // Marked done as well, so that a Ticket still held sees the end of a routine that lost its
  // owner.
  for (auto& e : live_)
    if (!e->owner) e->state->stop = e->state->done = true;
  std::erase_if(live_, [](const auto& e) { return e->state->stop && !e->running; });
}
