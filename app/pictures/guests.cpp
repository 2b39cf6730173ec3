#include "app/pictures/guests.h"

#include "app/pictures/brush.h"
#include "app/pictures/guest_parts.h"

namespace {
constexpr Colour rgb(std::uint32_t hex) { return Colour::hex(hex); }
constexpr Colour kCream = rgb(0xFFF0DC), kPink = rgb(0xF7A9B4), kWhite = rgb(0xFFFFFF);

// A new guest is one row: coat, belly, markings, and what it has of each kind.
constexpr auto kAnimals = [] {
  using enum GuestAnimal::Ears;
  using enum GuestAnimal::Muzzle;
  using enum GuestAnimal::Marking;
  using enum GuestAnimal::Tail;
  return std::to_array<GuestAnimal>({
      {"fox", rgb(0xF08A45), kCream, rgb(0x7A4A3A), Cat, Snout, Cheeks, Bushy},
      {"bear", rgb(0xB57F52), rgb(0xE9CBA4), rgb(0xE9CBA4), Round, Snout},
      {"rabbit", rgb(0xD9D5E0), kWhite, kPink, Long, Snout, NoMarking, Stub},
      {"cat", rgb(0xF3B65F), kCream, kPink, Cat, Snout, Stripes, Thin},
      {"dog", rgb(0xE3BE8B), kCream, rgb(0x9A6B48), Flop, Snout, NoMarking, Thin},
      {"mouse", rgb(0xB9B6C8), rgb(0xECEAF2), kPink, Round, PinkNose, NoMarking, Thin},
      {"koala", rgb(0xA5ABBB), rgb(0xE7E9F0), rgb(0xE7E9F0), Round, LongNose},
      {"panda", rgb(0xF8F7FA), kWhite, rgb(0x45425C), Round, Snout, Patches},
      {"raccoon", rgb(0x9AA0B2), rgb(0xF1F1F6), rgb(0x4F4D66), Cat, Snout, Mask, Bushy},
      {"pig", rgb(0xF8B4BE), rgb(0xFCD3D8), rgb(0xEE8FA0), Flop, Pig, NoMarking, Thin},
      {"cow", rgb(0xFAF7F2), rgb(0xF9CFC9), rgb(0x8A6450), Horns, Pig, OnePatch, Thin},
      {"sheep", rgb(0x8C7F8E), rgb(0xFBF8F1), rgb(0xFBF8F1), Flop, Snout, Wool, Stub},
      {"lion", rgb(0xF6C263), kCream, rgb(0xC9713A), Round, Snout, Mane, Thin},
      {"tiger", rgb(0xF5A04A), kCream, rgb(0x5A4450), Round, Snout, Stripes, Thin},
      {"monkey", rgb(0xA87350), rgb(0xF4D3AC), rgb(0xF4D3AC), Round, Snout, Discs, Thin},
      {"frog", rgb(0x7FC257), rgb(0xE5F3C4), rgb(0x5FA23C), EyesOnTop, Wide},
      {"owl", rgb(0xA9805E), rgb(0xF3DDBD), rgb(0xF3DDBD), Tufts, Beak, Discs},
      {"penguin", rgb(0x4B5A8A), kWhite, kWhite, Bare, Beak, Hood},
      {"chick", rgb(0xFFD75E), rgb(0xFFEFB0), rgb(0xF6B93B), Crest, Beak},
      {"duck", rgb(0xFCF9F0), kWhite, rgb(0xE6DFCF), Crest, Bill},
      {"parrot", rgb(0xE9604A), rgb(0xFFE08A), rgb(0x4F9FDE), Crest, Beak, Discs},
      {"hedgehog", rgb(0xEBCBA2), rgb(0xFBEBD3), rgb(0x8A6A58), Round, Snout, Spikes},
      {"squirrel", rgb(0xCC7B48), rgb(0xF8E0C2), rgb(0xF8E0C2), Cat, Snout, NoMarking, Bushy},
      {"beaver", rgb(0x9C6A48), rgb(0xE2BC92), rgb(0x6F4A36), Round, Teeth, NoMarking, Flat},
      {"otter", rgb(0x8E6F63), rgb(0xEAD6C6), rgb(0xEAD6C6), Round, Snout, Cheeks, Flat},
      {"mole", rgb(0x6D6680), rgb(0xF5B9B9), rgb(0xF5B9B9), Bare, PinkNose},
      {"seal", rgb(0xAEBBD0), rgb(0xE6ECF5), rgb(0x8C9BB6), Bare, Snout, NoMarking, Flat},
      {"turtle", rgb(0x9CCB7A), rgb(0xEAF3C8), rgb(0xA9744B), Bare, Wide, Shell},
      {"polarbear", rgb(0xF4F6FB), kWhite, rgb(0xCBD5E6), Round, Snout},
      {"elephant", rgb(0xA9B4CC), rgb(0xD5DCEA), rgb(0xF3BCC6), Large, Trunk},
      {"deer", rgb(0xC99463), rgb(0xF8E5CA), rgb(0x8C6244), Antlers, Snout, NoMarking, Stub},
      {"snail", rgb(0xF0CFA0), rgb(0xFBEBD3), rgb(0xC27A5A), Feelers, Wide, Shell},
      {"ant", rgb(0xB4573F), rgb(0xE9A58A), rgb(0x7C3A2E), Feelers, Wide},
      {"bee", rgb(0xFFD257), rgb(0xFFF0BE), rgb(0x55405A), Feelers, Wide, Bands},
      {"robot", rgb(0xA9C4DC), rgb(0xE2EEF7), rgb(0x6E8CAF), Aerial, Plain},
      {"alien", rgb(0x8ED08A), rgb(0xD9F3C7), rgb(0x5FAE66), Feelers, Wide},
  });
}();

const GuestAnimal* animalOf(std::string_view name) {
  auto found = std::ranges::find(kAnimals, name, [](const GuestAnimal& a) { return std::string_view(a.name); });
  return found == kAnimals.end() ? nullptr : &*found;
}

void tail(const Pen& pen, const GuestAnimal& a) {
  if (a.tail == GuestAnimal::Bushy) {
    pen.soft({{-16, -8}, {46, -14}, {84, 38}, {74, 104}, {42, 84}, {18, 40}}, a.dark());
    pen.soft({{84, 62}, {74, 104}, {46, 86}, {60, 70}}, a.marking == GuestAnimal::Mask ? a.second : a.soft);
  }
  if (a.tail == GuestAnimal::Thin) pen.softLine({{-10, 0}, {38, -4}, {58, 32}, {50, 62}}, 13, a.dark());
  if (a.tail == GuestAnimal::Stub) pen.disc({8, 12}, 44, a.soft);
  if (a.tail == GuestAnimal::Flat) pen.soft({{-20, 6}, {30, 14}, {76, -2}, {66, -30}, {10, -28}}, a.muzzle == GuestAnimal::Teeth ? a.second : a.dark());
}

// From the shoulder to the hand, the elbow a little outwards.
void arm(const Pen& pen, const GuestAnimal& a, int side, Vec2 hand) {
  Vec2 shoulder(side * 50, -62), elbow = (shoulder + Vec2(side, 1) * hand) / 2 + Vec2(side * 12, -4);
  pen.softLine({shoulder, elbow, Vec2(side, 1) * hand}, 27, a.limbs());
}

void draw(const Pen& ground, const GuestAnimal& a, const GuestPose& pose) {
  double t = pose.time, breath = std::sin((pose.mood == GuestPose::Sleeps ? 1.3 : 2) * t);
  bool glad = pose.mood == GuestPose::Glad, thinks = pose.mood == GuestPose::Thinks, sleeps = pose.mood == GuestPose::Sleeps;
  double hop = glad ? 22 * std::abs(std::sin(5 * t)) : 0;
  ground.ellipse({0, kGuestFeet}, Vec2(1, 0.12) * (190 - hop), style::ink.withAlpha(0.16));

  Pen pen = ground.at({0, hop});
  tail(pen.at({66, -112}, glad ? 10 * std::sin(12 * t) : 3 * breath), a);
  if (a.marking == GuestAnimal::Shell) {
    pen.ellipse({10, -86}, {176, 146}, a.second);
    pen.ellipse({6, -80}, {150, 122}, lerp(a.second, kWhite, 0.35));
  }
  for (int side : {-1, 1}) pen.ellipse(Vec2(side * 38, -146), {62, 30}, a.isBird() ? kBeak : a.limbs());
  bool woolly = a.marking == GuestAnimal::Wool;
  Colour coat = woolly ? a.soft : a.coat;
  pen.box({-66, -150}, {66, -10}, 60, coat.times(0.78));
  pen.box({-66, -144}, {58, -10}, 58, coat);
  pen.disc({-4, -100}, 84, woolly ? a.soft.times(0.95) : a.soft);
  if (a.marking == GuestAnimal::Bands)
    for (double y : {-74.0, -112.0}) pen.box({-63, y - 9}, {55, y + 9}, 9, a.second);

  Vec2 hand = glad ? Vec2(108, -14 + 6 * std::sin(10 * t)) : sleeps ? Vec2(34, -112) : Vec2(74, -112);
  if (!thinks) arm(pen, a, -1, hand);
  arm(pen, a, 1, hand);

  double tilt = sleeps ? 9 : thinks ? -8 : pose.mood == GuestPose::Looks ? -4 * pose.gaze.x : 0;
  Pen head = pen.at({0, 24 + 1.5 * breath - (sleeps ? 16 : 0)}, tilt);
  drawGuestHead(head, a, pose);
  if (thinks) pen.softLine({{-54, -70}, {-88, -84}, {-60, -46}}, 27, a.limbs());  // a hand to the chin
  if (sleeps) {
    double size = 26 + 12 * breath;
    head.disc({22 + size / 2, -26}, size, rgb(0xDDF2FB).withAlpha(0.75));
    head.disc({22 + 0.36 * size, -26 + 0.18 * size}, 0.22 * size, kWhite);
  }
}

// "guest:fox", "guest:fox:glad": for tasks and sheets; beside the board stands the component Guest.
const Drawing guest = picture<300, 345, [](Painter& p, const Matrix& m, const Sketch& s) {
  constexpr std::string_view kMoods[] = {"watches", "looks", "glad", "thinks", "sleeps"};
  auto mood = std::ranges::find(kMoods, s.word(1, kMoods[0]));
  std::string_view who = s.word(0, "fox");
  if (!isGuest(who) || mood == std::end(kMoods)) throw Error("no guest '", who, "' that '", s.word(1), "'");
  constexpr Vec2 kGazes[] = {{0.5, -0.2}, {0.9, 0.55}, {}, {-0.5, 0.85}, {}};
  auto i = mood - std::begin(kMoods);
  drawGuest(p, m, who, {static_cast<GuestPose::Mood>(i), kGazes[i], 1.2});
}>("guest");
}  // namespace

bool isGuest(std::string_view name) { return animalOf(name); }

std::vector<std::string> guestNames() {
  std::vector<std::string> names;
  for (const GuestAnimal& a : kAnimals) names.emplace_back(a.name);
  return names;
}

void drawGuest(Painter& painter, const Matrix& at, std::string_view name, const GuestPose& pose) {
  if (const GuestAnimal* animal = animalOf(name)) draw({painter, at}, *animal, pose);
}
