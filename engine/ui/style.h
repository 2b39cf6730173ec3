// The app's look in names: colours, text sizes, roundings and steps. Nobody writes a raw colour or text size.
#pragma once
#include <string_view>

#include "engine/base/geometry.h"

// Each can be called by its name in scene files and rich text: colour="sun".
namespace style {
inline constexpr Colour ink = Colour::hex(0x2D2A45), softInk = Colour::hex(0x5C587A), white = Colour::hex(0xFFFFFF), paper = Colour::hex(0xFFF7E6);
// Surroundings.
inline constexpr Colour sky = Colour::hex(0xBFE7F5), meadow = Colour::hex(0x9FD36A), sea = Colour::hex(0x1B6C97), space = Colour::hex(0x2A2560),
                        wood = Colour::hex(0xD9A066);
// Meanings: the next thing to do, the answer's verdict, what is chosen.
inline constexpr Colour sun = Colour::hex(0xFFC93C), right = Colour::hex(0x067A5E), wrong = Colour::hex(0xB79CF2), chosen = Colour::hex(0xFFE9A8);
// Topics: on badges, bars and frames, with the topic's sign, never a whole screen.
inline constexpr Colour numbers = Colour::hex(0x1469E0), adding = Colour::hex(0xD93A10), multiplying = Colour::hex(0x4A2A78), fractions = Colour::hex(0xFE89B6),
                        geometry = Colour::hex(0x6B2710), measuring = Colour::hex(0x8FE3F7), kindergarten = Colour::hex(0xE2EDC4);

// Number rods from 1 to 10.
inline constexpr Colour rods[] = {Colour::hex(0xF0ECE2), Colour::hex(0xE0201B), Colour::hex(0xACDA94), Colour::hex(0x66298D), Colour::hex(0xFEE43F),
                                  Colour::hex(0x067A5E), Colour::hex(0xFBA8D5), Colour::hex(0x5B3827), Colour::hex(0x1260F1), Colour::hex(0xFD8023)};

// Text sizes in design pixels; nothing is smaller than a note.
inline constexpr double title = 128, number = 88, task = 60, label = 48, note = 40;

// Roundings.
inline constexpr double piece = 14, key = 36, panel = 56;

// The lower edge of a toy block, and how far it goes down when pressed.
inline constexpr double lip = 14, bigLip = 20, pressed = 12;
inline constexpr double shadow = 8;  // below everything that lies on something

// The lip of a face of this colour.
constexpr Colour lipOf(Colour face) { return face == white ? Colour::hex(0x9C8862) : face == sun ? Colour::hex(0xA06400) : face.times(0.75); }
// Ink or white, whichever reads better on this colour.
constexpr Colour textOn(Colour ground) { return 0.299f * ground.r + 0.587f * ground.g + 0.114f * ground.b > 0.52f ? ink : white; }
}  // namespace style

// "sun", "softInk", "rod7", "red", or as #RRGGBB or #RRGGBBAA; an Error for anything else.
Colour styleColour(std::string_view name);
