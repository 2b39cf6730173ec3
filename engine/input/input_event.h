// What the window, a test or the stage tool feeds in. Whoever has events calls feedInput(); engine/input/fingers.h makes frames of them.
#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/base/geometry.h"

struct InputEvent {
  enum Kind {
    FingerDown,  // the mouse is finger 0
    FingerMove,  // also the mouse without a button held
    FingerUp,
    FingerCancel,
    Key,          // pressed: `text` is its name, "Escape", "Backspace", "Left" … ("Escape" is also a phone's back key)
    Text,         // typed: `text` is UTF-8
    Composition,  // the syllable being composed; empty when it is done
    Quit,
  } kind;
  int finger = 0;
  Vec2 pixel;  // on the screen, from the upper left
  std::string text;
};

void feedInput(InputEvent event);
// All since the last call.
std::vector<InputEvent> takeInput();

// Where something is being typed, in pixels from the upper left. The window shows the on-screen keyboard while there is such a place.
inline std::optional<Rect> typingPlace;
// Another field than before: a syllable that was begun there ends.
inline bool typingElsewhere = false;
