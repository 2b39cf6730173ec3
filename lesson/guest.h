// The animal that keeps a child company beside the board. It stands in the frame of lessons, which a scene file tells who comes:
//
//   <use template="lesson/frame" … guest="raccoon" guestX="-8.4" guestY="-1.9"/>
//   Guest::follow(ball);   its eyes go with a flying ball, a crane's hook; Guest::follow({}) lets go,
//                          and so does it when the thing is hidden or beside the stage
//
// By itself it watches the board, looks where a finger touches, is glad about a right answer, thinks along after another one, and sleeps when
// nothing happens. It has no part in the game and knows no answers.
#pragma once
#include "app/pictures/guests.h"
#include "engine/scene/visual.h"

class Guest : public Visual {
 public:
  std::string who;  // nobody, when nothing is said
  FIELDS(Guest, who)

  static void follow(const Ref<SceneObject>& thing);
  // A verdict was told: the guest is glad or thinks along. Gives the guest of this scene, if there is one.
  static Ref<Guest> hear(bool right);

  GuestPose::Mood mood() const { return pose_.mood; }

  Rect bounds() const override;
  void draw(Painter& painter, const Matrix& place, Colour tint) override;

 protected:
  void awake() override { company_ = this; }
  void update() override;

 private:
  bool follows() const;  // something that can be seen
  GuestPose::Mood moodNow() const;
  Vec2 gazeAt(Vec2 place) const;

  static inline Ref<Guest> company_;
  static inline Ref<SceneObject> followed_;
  GuestPose pose_;
  Vec2 touch_;
  double sinceTouch_ = 2, sinceVerdict_ = 100, idle_ = 0;  // seconds
  bool right_ = false;
};
