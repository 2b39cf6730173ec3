// What makes one guest's body another animal.
#pragma once
#include "app/pictures/guests.h"
#include "app/pictures/pen.h"

struct GuestAnimal {
  // Clasped to both sides of the head, or on top of it.
  enum Ears { Bare, Round, Cat, Long, Flop, Large, Tufts, Horns, Feelers, Antlers, Crest, Aerial, EyesOnTop };
  enum Muzzle { Snout, PinkNose, LongNose, Teeth, Pig, Beak, Bill, Wide, Trunk, Plain };
  enum Marking { NoMarking, Cheeks, Patches, OnePatch, Mask, Discs, Hood, Stripes, Wool, Mane, Spikes, Shell, Bands };
  enum Tail { NoTail, Bushy, Thin, Stub, Flat };

  const char* name;
  Colour coat, soft, second;  // soft: belly and muzzle; second: inner ears and markings
  Ears ears;
  Muzzle muzzle;
  Marking marking = NoMarking;
  Tail tail = NoTail;

  Colour dark() const { return coat.times(0.78); }
  Colour limbs() const { return marking == Patches ? second : dark(); }
  bool isBird() const { return muzzle == Beak || muzzle == Bill; }
};

constexpr Colour kBeak = Colour::hex(0xF9A63A);

// The head with its face, in a space of its own that turns round its middle.
void drawGuestHead(const Pen& pen, const GuestAnimal& animal, const GuestPose& pose);
