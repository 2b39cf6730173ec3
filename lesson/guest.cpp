#include "lesson/guest.h"

#include "engine/input/fingers.h"
#include "engine/scene/canvas.h"
#include "engine/ui/element.h"

COMPONENT(Guest)

namespace {
constexpr double kScale = 0.66;           // design pixels for each unit in which guests are drawn
constexpr double kLooks = 2, kFeels = 2;  // seconds after a touch, and from a verdict on
constexpr double kSleepy = 40;            // seconds in which nothing happens
constexpr double kFullGaze = 2;           // world units from which on the eyes turn all the way
constexpr Rect kStage{{-9.6, -5.4}, {9.6, 5.4}};
constexpr Vec2 kBoard{0, 0.5};  // what it watches: a little above the middle
}  // namespace

void Guest::follow(const Ref<SceneObject>& thing) { followed_ = thing; }

Ref<Guest> Guest::hear(bool right) {
  if (!company_ || !isGuest(company_->who)) return {};
  company_->right_ = right;
  company_->sinceVerdict_ = company_->idle_ = 0;
  return company_;
}

Rect Guest::bounds() const {
  if (!isGuest(who)) return {};
  double k = kScale * pixelOf(object());
  return {Vec2(-110, kGuestFeet) * k, Vec2(110, 130) * k};
}

bool Guest::follows() const { return followed_ && followed_->isShown() && kStage.holds(followed_->position()); }

GuestPose::Mood Guest::moodNow() const {
  if (sinceVerdict_ < kFeels) return right_ ? GuestPose::Glad : GuestPose::Thinks;
  if (sinceTouch_ < kLooks || sinceVerdict_ < kFeels + kLooks) return GuestPose::Looks;
  return idle_ > kSleepy ? GuestPose::Sleeps : GuestPose::Watches;
}

Vec2 Guest::gazeAt(Vec2 place) const {
  Vec2 way = place - position();
  return way / std::max<double>(way.length(), kFullGaze);
}

void Guest::update() {
  pose_.time += Time::delta;
  sinceTouch_ += Time::delta, sinceVerdict_ += Time::delta, idle_ += Time::delta;
  for (const Finger& finger : fingers().all()) touch_ = finger.world(), sinceTouch_ = idle_ = 0;
  if (follows()) idle_ = 0;

  pose_.mood = moodNow();
  Vec2 gaze = gazeAt(pose_.mood == GuestPose::Looks ? touch_ : follows() ? followed_->position() : kBoard);
  if (pose_.mood == GuestPose::Thinks) gaze = {position().x > 0 ? -0.5 : 0.5, 0.85};
  pose_.gaze += (gaze - pose_.gaze) * std::min(10 * Time::delta, 1.0);
}

void Guest::draw(Painter& painter, const Matrix& place, Colour tint) {
  double k = kScale * pixelOf(object());
  painter.pushTint(tint);
  drawGuest(painter, place * Matrix::placed({}, 0, {k, k}), who, pose_);
  painter.popTint();
}
