// What the window makes of the system's events.
#include "engine/platform/window.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include "engine/base/error.h"
#include "engine/input/input_event.h"

namespace {
// x and y are shares of the window, 0 to 1, as SDL reports touches. The event waits in SDL's queue
// until the window polls.
void finger(SDL_EventType type, SDL_FingerID id, float x, float y) {
  SDL_Event e{};
  e.type = type;
  e.tfinger.fingerId = id, e.tfinger.x = x, e.tfinger.y = y;
  SDL_PushEvent(&e);
}
void mouse(SDL_EventType type, int x, int y) {
  SDL_Event e{};
  e.type = type;
  if (type == SDL_MOUSEMOTION)
    e.motion.x = x, e.motion.y = y;
  else
    e.button.button = SDL_BUTTON_LEFT, e.button.x = x, e.button.y = y;
  SDL_PushEvent(&e);
}
void key(SDL_Keycode code) {
  SDL_Event e{};
  e.type = SDL_KEYDOWN;
  e.key.keysym.sym = code;
  SDL_PushEvent(&e);
}
// Polls, then writes each event as a letter with its finger number or its text, such as "d0" or
// "kEscape". The letters follow the order of InputEvent's kinds, with the finger kinds first; a
// change there must be made here too.
std::string told(Window& window) {
  window.poll();
  std::string all;
  for (const InputEvent& e : takeInput())
    all += (all.empty() ? "" : " ") + std::string(1, "dmuckTCq"[e.kind]) + (e.kind <= InputEvent::FingerCancel ? std::to_string(e.finger) : e.text);
  return all;
}
}  // namespace

TEST(Window, FingersCountFromZeroAndTheMouseIsTheFirst) {
  Window window(Window::Hidden, 200, 100);
  // Empties the queue of what making the window left there, so that the expectations below see
  // their own events only.
  told(window);
  finger(SDL_FINGERDOWN, 77, 0.5, 0.5);
  finger(SDL_FINGERDOWN, 12, 0, 0);
  finger(SDL_FINGERUP, 77, 0.5, 0.5);
  finger(SDL_FINGERDOWN, 99, 1, 1);
  finger(SDL_FINGERMOTION, 12, 1, 1);
  mouse(SDL_MOUSEBUTTONDOWN, 1, 1);  // a finger is there: one path for both
  finger(SDL_FINGERUP, 99, 1, 1);
  finger(SDL_FINGERUP, 12, 1, 1);
  mouse(SDL_MOUSEBUTTONUP, 1, 1);
  // Touch 77 is 0 and 12 is 1; once 77 lifts, 99 takes the free 0. The mouse finds that place
  // taken, so its press and its release both vanish.
  EXPECT_EQ(told(window), "d0 d1 u0 d0 m1 u0 u1");

  mouse(SDL_MOUSEMOTION, 1, 1);
  mouse(SDL_MOUSEBUTTONDOWN, 1, 1);
  finger(SDL_FINGERDOWN, 5, 0, 0);
  mouse(SDL_MOUSEBUTTONUP, 1, 1);
  SDL_Event away{};
  away.type = SDL_APP_WILLENTERBACKGROUND;
  SDL_PushEvent(&away);
  // The mouse holds 0, so touch 5 becomes 1. The mouse lets go before the app leaves the screen,
  // and only 1 is left to cancel.
  EXPECT_EQ(told(window), "m0 d0 d1 u0 c1");

  finger(SDL_FINGERDOWN, 5, 0.25, 0.5);
  window.poll();
  // 0.25 of 200 and 0.5 of 100 are both 50.
  EXPECT_EQ(takeInput().at(0).pixel, Vec2(50, 50));
}

TEST(Window, KeysHaveNamesAndThePhonesBackKeyIsEscape) {
  Window window(Window::Hidden, 200, 100);
  told(window);
  key(SDLK_AC_BACK);
  key(SDLK_BACKSPACE);
  EXPECT_EQ(told(window), "kEscape kBackspace");
  EXPECT_THROW(Window second(Window::Hidden), Error);  // a second one would take the first one's place
  // The failed second window must have left the first one able to read its picture.
  EXPECT_EQ(window.picture().width, 200);
}

TEST(Window, TheKeyboardFollowsTheFieldThatIsTypedIn) {
  Window window(Window::Hidden, 200, 100);
  told(window);
  EXPECT_FALSE(SDL_IsTextInputActive());
  typingPlace = Rect{{10, 10}, {100, 30}};
  told(window);
  EXPECT_TRUE(SDL_IsTextInputActive());
  // typingPlace is shared by the whole program; left set, it would reach whatever window polls
  // next.
  typingPlace.reset();
  told(window);
  EXPECT_FALSE(SDL_IsTextInputActive());
}
