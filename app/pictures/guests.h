// The animals that keep a child company beside the board: one body, whose ears, markings and colours make it another animal.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/painter.h"

struct GuestPose {
  enum Mood { Watches, Looks, Glad, Thinks, Sleeps } mood = Watches;
  Vec2 gaze;        // where the eyes go, at most 1 long
  double time = 0;  // seconds of the guest's own clock: it breathes, blinks and hops by it
};

constexpr Vec2 kGuestSize{300, 345};
constexpr double kGuestFeet = -154;  // below its middle

bool isGuest(std::string_view name);
std::vector<std::string> guestNames();
// Around the matrix's origin, in a space of kGuestSize. Nothing for a name that nobody has.
void drawGuest(Painter& painter, const Matrix& at, std::string_view name, const GuestPose& pose);
