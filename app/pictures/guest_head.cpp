/*
 * Paints a guest's head from back to front, each layer partly covering the one before: mane or
 * spikes, ears, the head itself, markings, muzzle with mouth, and last the eyes. The GuestAnimal
 * picks the shapes and colours by its ears, muzzle and marking, and some steps look at another
 * step's choice, so a new kind may need care in several functions. The GuestPose changes only the
 * mouth parts, eyes and brows. Right-hand shapes serve for the left through a mirrored pen or a
 * sign.
 */
#include <array>

#include "app/pictures/guest_parts.h"
#include "engine/ui/style.h"

namespace {
constexpr Colour kMouth = Colour::hex(0xB5332B), kThroat = Colour::hex(0xC9622C), kThinking = Colour::hex(0x8A3540), kBlush = Colour::hex(0xF9637B),
                 kPinkNose = Colour::hex(0xE8788C), kHorn = Colour::hex(0xE8D3AE);

void behindTheHead(const Pen& pen, const GuestAnimal& a) {
  // Twelve discs, 30 degrees apart, lie on an oval of 98 by 88.2 and alternate between two shades
  // so that the tufts stay distinct.
  if (a.marking == GuestAnimal::Mane)
    for (int i = 0; i < 12; ++i) pen.disc(turned({1, 0}, 30 * i) * Vec2(98, 88.2), 62, i % 2 ? a.second : a.second.times(0.92));
  if (a.marking == GuestAnimal::Spikes) {
    // The outline is the same for every animal and is built only once; just the colour differs
    // between calls.
    static const std::vector<Vec2> star = rounded(starOutline(15, 128, 104), 5);
    pen.painter.polygon(pen.m, star, a.second);
  }
}

// The right ear; the left one is drawn with a mirrored pen. `coat` is darker on the side away from the light.
void ear(const Pen& pen, const GuestAnimal& a, Colour coat) {
  switch (a.ears) {
    case GuestAnimal::Round:
      pen.disc({70, 62}, 66, coat);
      return pen.disc({68, 60}, 36, a.second);
    case GuestAnimal::Cat:
      pen.corners({{24, 54}, {100, 32}, {84, 114}}, 12, coat);
      return pen.corners({{46, 58}, {88, 46}, {79, 94}}, 8, a.second);
    case GuestAnimal::Long: {
      Pen up = pen.at({40, 58}, -9);
      up.box({-25, -20}, {25, 86}, 25, coat);
      return up.box({-12, 0}, {12, 72}, 12, a.second);
    }
    case GuestAnimal::Flop:
      // Flop takes no notice of the coat passed in, so both ears have the same colour; woolly
      // animals get the coat's colour instead of the second.
      return pen.soft({{48, 74}, {82, 78}, {114, 44}, {110, -10}, {86, -4}, {70, 38}}, a.marking == GuestAnimal::Wool ? a.coat : a.second);
    case GuestAnimal::Large:
      pen.ellipse({104, 14}, {84, 112}, coat);
      return pen.ellipse({106, 12}, {54, 80}, a.second);
    case GuestAnimal::Tufts:
      return pen.corners({{22, 60}, {88, 40}, {90, 100}}, 8, a.coat);
    case GuestAnimal::Horns:
      return pen.at({84, 34}, -70).soft({{-17, 0}, {0, 46}, {17, 0}}, a.second);
    case GuestAnimal::Feelers:
      pen.softLine({{26, 66}, {34, 98}, {56, 116}}, 9, a.second);
      return pen.disc({58, 117}, 22, a.second);
    case GuestAnimal::Antlers:
      pen.line({{34, 66}, {50, 124}}, 11, a.second);
      pen.line({{42, 94}, {74, 112}}, 10, a.second);
      return pen.at({82, 42}, -66).soft({{-15, 0}, {0, 46}, {15, 0}}, a.coat);
    case GuestAnimal::Aerial:
      return pen.box({85, -23}, {107, 31}, 9, a.second);
    case GuestAnimal::EyesOnTop:
      return pen.disc({50, 62}, 72, coat);
    // Neither kind has anything at the sides; the feathers of Crest are added by ears().
    case GuestAnimal::Bare:
    case GuestAnimal::Crest:
      return;
  }
}

void ears(const Pen& pen, const GuestAnimal& a) {
  // The mirrored left ear gets the plain coat and the right one the dark shade.
  ear(pen.mirrored(), a, a.coat);
  ear(pen, a, a.dark());
  // These come on top of what ear() has drawn: with Horns it painted only the ears that hang below
  // them.
  if (a.ears == GuestAnimal::Horns)
    for (int side : {-1, 1}) pen.at(Vec2(side * 44, 66), side * -16).corners({{-14, 0}, {14, 0}, {4, 40}}, 6, kHorn);
  if (a.ears == GuestAnimal::Crest)
    for (int side : {-1, 1}) pen.at(Vec2(side * 9 - 2, 66), side * -24).soft({{-11, 0}, {0, 42}, {11, 0}}, a.second);
  if (a.ears == GuestAnimal::Aerial) {
    pen.line({{0, 70}, {0, 106}}, 8, a.second);
    pen.disc({0, 112}, 26, style::sun);
  }
}

void marking(const Pen& pen, const GuestAnimal& a) {
  for (int side : {-1, 1}) {
    Pen half = side < 0 ? pen.mirrored() : pen;
    switch (a.marking) {
      case GuestAnimal::Cheeks:
        half.soft({{-4, -22}, {52, -8}, {84, -26}, {60, -58}, {-4, -64}}, a.soft);
        break;
      case GuestAnimal::OnePatch:
        // OnePatch stops here on the right and falls through on the left, so only the left eye
        // gets a patch. eye() relies on that same side.
        if (side > 0) break;
        [[fallthrough]];
      case GuestAnimal::Patches:
        half.at({42, 2}, 24).ellipse({}, {66, 80}, a.second);
        break;
      case GuestAnimal::Mask:
        half.at({44, 0}, -14).ellipse({}, {86, 54}, a.second);
        break;
      case GuestAnimal::Discs:
        half.ellipse({38, 2}, {80, 84}, a.soft);
        break;
      case GuestAnimal::Hood:
        half.ellipse({34, -10}, {86, 104}, a.soft);
        break;
      case GuestAnimal::Stripes:
        half.line({{92, -6}, {72, -10}}, 9, a.dark());
        half.line({{88, 16}, {70, 10}}, 9, a.dark());
        half.line({{20, 70}, {17, 48}}, 10, a.dark());
        break;
      default:
        break;
    }
  }
  // This stripe lies on the middle line and stays outside the loop, which would paint it twice.
  if (a.marking == GuestAnimal::Stripes) pen.line({{0, 74}, {0, 52}}, 10, a.dark());
  if (a.marking == GuestAnimal::Wool)
    for (Vec2 tuft : {Vec2(-64, 52), Vec2(-32, 59), Vec2(0, 66), Vec2(32, 59), Vec2(64, 52)}) pen.disc(tuft, 58, a.soft);
}

void mouth(const Pen& pen, Vec2 at, double half, GuestPose::Mood mood) {
  Pen here = pen.at(at);
  if (mood == GuestPose::Glad) {
    here.corners({{-half, 2}, {half, 2}, {0.62 * half, -24}, {-0.62 * half, -24}}, 10, kMouth);
    here.ellipse({0, -16}, {half, 11}, kBlush);
  } else if (mood == GuestPose::Thinks) {
    here.ellipse({0, -6}, {15, 13}, kThinking);
  } else {
    // All other moods, sleep included, get this shallow smile. The centre lies above the given
    // point so that the corners come out near its height: for a half of 17 the radius is 13.6 and
    // the centre 7.65 up.
    here.arc({0, 0.45 * half}, 0.8 * half, 212, 116, 5.5, style::ink);
  }
}

void muzzle(const Pen& pen, const GuestAnimal& a, GuestPose::Mood mood) {
  bool glad = mood == GuestPose::Glad;
  // Pig, Beak, Bill, Wide, Plain and Trunk finish in their own case and return. Snout, PinkNose,
  // LongNose and Teeth leave the switch and share the code after it.
  switch (a.muzzle) {
    case GuestAnimal::Pig: {
      // A pig with one patch uses its second colour for the patch, so the nose takes the soft one.
      Colour nose = a.marking == GuestAnimal::OnePatch ? a.soft : a.second;
      mouth(pen, {0, -54}, 15, mood);
      pen.ellipse({0, -30}, {74, 46}, nose);
      for (int side : {-1, 1}) pen.ellipse(Vec2(side * 14, -29), {11, 17}, nose.times(0.7));
      return;
    }
    case GuestAnimal::Beak:
      // A beak never calls mouth(). When glad, the throat is painted first and the upper beak
      // shortens from -42 to -33, which leaves the throat visible below it.
      if (glad) pen.corners({{-16.8, -26}, {16.8, -26}, {0, -52}}, 6, kThroat);
      return pen.corners({{-21, -14}, {21, -14}, {0, glad ? -33.0 : -42.0}}, 7, kBeak);
    case GuestAnimal::Bill:
      if (glad) pen.corners({{-32, -26}, {32, -26}, {0, -52}}, 6, kThroat);
      pen.ellipse({0, glad ? -31.0 : -28.0}, {80, 32}, kBeak);
      return pen.line({{-24, -31}, {24, -31}}, 4, kBeak.times(0.78));
    case GuestAnimal::Wide:
      return a.ears == GuestAnimal::EyesOnTop ? mouth(pen, {0, -14}, 34, mood) : mouth(pen, {0, -32}, 20, mood);
    case GuestAnimal::Plain:
      return mouth(pen, {0, -34}, 19, mood);
    case GuestAnimal::Trunk:
      mouth(pen, {30, -44}, 13, mood);
      // The wider dark line shows beside the narrower coat line as shading. Gladness lifts the tip
      // from -96 to -66, and the mouth sits at x = 30 to clear the trunk.
      pen.softLine({{0, -12}, {0, -50}, {-10, -82}, glad ? Vec2(-52, -66) : Vec2(-34, -96)}, 30, a.dark());
      return pen.softLine({{-2, -10}, {-2, -50}, {-12, -80}, glad ? Vec2(-52, -64) : Vec2(-34, -94)}, 24, a.coat);
    default:
      break;
  }
  // Cheeks and Discs have already laid the soft colour here, so a second patch would only cut into
  // their outline.
  if (a.marking != GuestAnimal::Cheeks && a.marking != GuestAnimal::Discs) pen.ellipse({0, -36}, {82, 56}, a.soft);
  mouth(pen, {0, -42}, 17, mood);
  if (a.muzzle == GuestAnimal::Teeth && !glad)
    for (int side : {-1, 1}) pen.box({side < 0 ? -9.5 : 0.5, -62}, {side < 0 ? -0.5 : 9.5, -46}, 3, style::white);
  pen.ellipse({0, -22}, a.muzzle == GuestAnimal::LongNose ? Vec2(32, 44) : Vec2(27, 19), a.muzzle == GuestAnimal::PinkNose ? kPinkNose : style::ink);
}

void eye(const Pen& pen, const GuestAnimal& a, int side, const GuestPose& pose) {
  // The lids close for the last 0.13 of every 4.3 of time, and at time 0 the eyes are open.
  bool blinks = pose.mood != GuestPose::Glad && std::fmod(pose.time, 4.3) > 4.17;  // not at first: the banner stops the time there
  // Lids are mere lines and would be lost in ink on a dark marking, so they turn white there;
  // OnePatch has its marking on the left only.
  bool onDark = a.marking == GuestAnimal::Mask || a.marking == GuestAnimal::Patches || (a.marking == GuestAnimal::OnePatch && side < 0);
  Colour lid = onDark ? style::white : style::ink;
  if (pose.mood == GuestPose::Glad) return pen.arc({0, -8}, 15, 18, 144, 7, lid);
  if (pose.mood == GuestPose::Sleeps || blinks) return pen.arc({0, 8}, 15, 200, 140, 6.5, lid);
  // The white has a radius of 22 and the pupil 14, which leaves 8 to move: a gaze of length 1
  // brings the pupil just to the rim, and a longer one would push it out.
  Vec2 pupil = pose.gaze * 8;
  pen.disc({}, 44, style::white);
  pen.disc(pupil, 28, style::ink);
  pen.disc(pupil + Vec2(-4, 6), 9, style::white);
}

void face(const Pen& pen, const GuestAnimal& a, const GuestPose& pose) {
  bool onTop = a.ears == GuestAnimal::EyesOnTop, patched = a.marking == GuestAnimal::Patches || a.marking == GuestAnimal::OnePatch;
  Colour brow = patched ? a.second : a.marking == GuestAnimal::Wool ? a.second.times(0.8) : a.dark().times(0.75);
  for (int side : {-1, 1}) {
    // The pen is moved but not mirrored, so both eyes look the same way and have their glint on
    // the same side. With EyesOnTop they sit on the discs that ear() placed near (50, 62).
    Pen here = pen.at(Vec2(side, 1) * (onTop ? Vec2(50, 64) : Vec2(40, 4)));
    eye(here, a, side, pose);
    if (pose.mood == GuestPose::Thinks) here.arc({0, 16}, 19, 58, 64, 6, brow);
    pen.ellipse(Vec2(side, 1) * (onTop ? Vec2(70, 12) : Vec2(70, -26)), {26, 16}, kBlush.withAlpha(0.42));
  }
}
}  // namespace

void drawGuestHead(const Pen& pen, const GuestAnimal& a, const GuestPose& pose) {
  behindTheHead(pen, a);
  ears(pen, a);
  bool square = a.ears == GuestAnimal::Aerial;
  // The coat box ends 7 earlier on the right and 6 higher at the bottom, leaving a dark edge. Both
  // hide the inner ends of the ears, so ears() has to run first.
  pen.box({-102, -76}, {102, 84}, square ? 34 : 78, a.dark());
  pen.box({-102, -70}, {95, 84}, square ? 32 : 76, a.coat);
  marking(pen, a);
  muzzle(pen, a, pose.mood);
  face(pen, a, pose);
}
