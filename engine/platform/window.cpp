/*
 * Owns the SDL window, its OpenGL context and the Gpu that draws there, and turns SDL's events
 * into the app's own input. The constructor makes them in that order, and they are taken down in
 * reverse. poll() first brings the keyboard in line with the shared typingPlace and
 * typingElsewhere, then gives each waiting event to take(), which feeds input, resizes the picture
 * or notes that the window is away. Touches and the mouse share one table of finger numbers.
 * present() shows a frame only if something was drawn.
 */
#include "engine/platform/window.h"

#include <SDL2/SDL.h>

#include <fstream>

#include "engine/base/error.h"
#include "engine/input/input_event.h"
#include "engine/platform/gpu.h"

// If the Window constructor throws half way, this is complete already and its destructor still
// runs, so it has to cope with members that are null.
struct Window::Parts {
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  bool hidden = false, away = false;
  std::uint32_t quietUntil = 0;  // what is typed before belongs to no field
  std::unique_ptr<Gpu> gpu;
  std::optional<Rect> typing;                // what the keyboard was last shown for
  std::vector<SDL_FingerID> touches{kFree};  // a touch's place in here is its finger number; the mouse has the first

  static constexpr SDL_FingerID kFree = -1, kMouse = -2;

  Parts() {
    // Thrown from the constructor, so ~Parts() does not run and its SDL_VideoQuit() can't take the
    // video away from the window that exists.
    if (SDL_GetCurrentVideoDriver()) throw Error("there is a window already");
  }
  ~Parts() {
    // The Gpu goes first, while the context it was made in still exists.
    gpu.reset();
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    SDL_VideoQuit();
  }

  // A known touch keeps its place; a new one gets the lowest free place, or another at the end.
  // With {77, 12}, lifting 77 leaves {kFree, 12}, and a new touch 99 becomes finger 0 while 12
  // stays finger 1.
  int finger(SDL_FingerID id) {
    auto at = std::find(touches.begin(), touches.end(), id);
    if (at == touches.end()) at = std::find(touches.begin(), touches.end(), kFree);
    if (at == touches.end()) at = touches.insert(at, id);
    *at = id;
    return static_cast<int>(at - touches.begin());
  }
  // In a window 800 points wide with a picture of 1600 pixels, x = 100 becomes 100 * 1600 / 800 =
  // 200. The 1 as least size keeps a window without extent from dividing by zero.
  Vec2 mouse(int x, int y) const {
    int w = 1, h = 1;
    SDL_GetWindowSize(window, &w, &h);
    return Vec2(x, y) * gpu->size() / Vec2(std::max(w, 1), std::max(h, 1));  // a window counts points, we count pixels
  }
  void take(const SDL_Event& e);
  // SDL gives the place of a touch as a share of the window, 0 to 1, so the picture's size alone
  // makes pixels of it.
  void touch(const SDL_TouchFingerEvent& e, InputEvent::Kind kind) {
    int number = finger(e.fingerId);
    feedInput({kind, number, Vec2(e.x, e.y) * gpu->size(), {}});
    if (kind == InputEvent::FingerUp) touches[static_cast<std::size_t>(number)] = kFree;
  }
};

void Window::Parts::take(const SDL_Event& e) {
  switch (e.type) {
    case SDL_QUIT:
      feedInput({InputEvent::Quit, 0, {}, {}});
      break;
    case SDL_WINDOWEVENT:
      if (e.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        int w = 0, h = 0;
        // The event itself carries points; the Gpu needs the real pixels, which differ on a dense
        // display.
        SDL_GL_GetDrawableSize(window, &w, &h);
        gpu->resize(w, h);
      }
      if (e.window.event == SDL_WINDOWEVENT_MINIMIZED || e.window.event == SDL_WINDOWEVENT_HIDDEN) away = true;
      if (e.window.event == SDL_WINDOWEVENT_RESTORED || e.window.event == SDL_WINDOWEVENT_SHOWN || e.window.event == SDL_WINDOWEVENT_EXPOSED) away = false;
      gpu->drawAnew();  // uncovered, or back from the task bar
      break;
    case SDL_APP_DIDENTERFOREGROUND:
      away = false;
      break;
    case SDL_APP_WILLENTERBACKGROUND:  // a phone takes the fingers away without a word
      away = true;
      // Frees each place as it reports it, and passes over those that are free already. A mouse
      // button held down is cancelled as well, since kMouse is not kFree.
      for (std::size_t i = 0; i < touches.size(); ++i)
        if (std::exchange(touches[i], kFree) != kFree) feedInput({InputEvent::FingerCancel, static_cast<int>(i), {}, {}});
      break;
    case SDL_FINGERDOWN:
      touch(e.tfinger, InputEvent::FingerDown);
      break;
    case SDL_FINGERMOTION:
      touch(e.tfinger, InputEvent::FingerMove);
      break;
    case SDL_FINGERUP:
      touch(e.tfinger, InputEvent::FingerUp);
      break;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      if (e.button.button != SDL_BUTTON_LEFT) break;
      // Not while a finger is there; and no end without a beginning.
      if (touches[0] != (e.type == SDL_MOUSEBUTTONDOWN ? kFree : kMouse)) break;
      // While the mouse holds the first place, finger() gives a touch that comes now number 1 or
      // higher.
      touches[0] = e.type == SDL_MOUSEBUTTONDOWN ? kMouse : kFree;
      feedInput({e.type == SDL_MOUSEBUTTONDOWN ? InputEvent::FingerDown : InputEvent::FingerUp, 0, mouse(e.button.x, e.button.y), {}});
      break;
    case SDL_MOUSEMOTION:
      // This also comes with no button down, so finger 0 can move without ever having gone down. A
      // touch in the first place shuts the mouse out.
      if (touches[0] == kFree || touches[0] == kMouse) feedInput({InputEvent::FingerMove, 0, mouse(e.motion.x, e.motion.y), {}});
      break;
    case SDL_MOUSEWHEEL:
      if (e.wheel.y) feedInput({InputEvent::Key, 0, {}, e.wheel.y > 0 ? "Wheel Up" : "Wheel Down"});
      break;
    case SDL_KEYDOWN:
      // Pasting arrives as Text, like typing, and the V is not reported as a key. KMOD_GUI is the
      // Command key on a Mac.
      if (e.key.keysym.sym == SDLK_v && (e.key.keysym.mod & (KMOD_CTRL | KMOD_GUI))) {
        if (char* text = SDL_GetClipboardText()) {
          feedInput({InputEvent::Text, 0, {}, text});
          SDL_free(text);
        }
        break;
      }
      feedInput({InputEvent::Key, 0, {}, e.key.keysym.sym == SDLK_AC_BACK ? "Escape" : SDL_GetKeyName(e.key.keysym.sym)});
      break;
    case SDL_TEXTINPUT:
      if (!SDL_TICKS_PASSED(SDL_GetTicks(), quietUntil)) break;  // the end of a syllable that began in the field before
      feedInput({InputEvent::Text, 0, {}, e.text.text});
      break;
    case SDL_TEXTEDITING:
      feedInput({InputEvent::Composition, 0, {}, e.edit.text});
      break;
    default:
      break;
  }
}

Window::Window(Kind kind, int width, int height, const std::string& title) : parts_(std::make_unique<Parts>()) {
  Parts& p = *parts_;
  // One path for both: a tap must not count twice.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  // A hidden window never tries the usual driver. A visible one that can't start it becomes
  // hidden, and both then go to the offscreen driver.
  p.hidden = kind == Hidden || SDL_VideoInit(nullptr) != 0;
  if (p.hidden && SDL_VideoInit("offscreen") != 0) throw Error("no drawing: ", SDL_GetError());
  // SDL reads these when it makes the window and the context, so they must be set before.
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  // Asked for 1920 x 1080 with 1366 x 728 usable, the window becomes 1366 x 680.
  if (SDL_Rect room; !p.hidden && SDL_GetDisplayUsableBounds(0, &room) == 0) {  // the title bar must be seen, too
    constexpr int kTitleBar = 48;
    width = std::min(width, room.w), height = std::min(height, room.h - kTitleBar);
  }
  std::uint32_t flags = SDL_WINDOW_OPENGL | (p.hidden ? 0u : SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  // A hidden window only carries the context. 16 by 16 will do, because the Gpu draws into a
  // picture of its own, which gets the full size below.
  p.window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, p.hidden ? 16 : width, p.hidden ? 16 : height, flags);
  if (p.window) p.context = SDL_GL_CreateContext(p.window);
  if (!p.context) throw Error("no OpenGL ES 3: ", SDL_GetError());
  SDL_GL_SetSwapInterval(p.hidden ? 0 : 1);
  // SDL may start with text input on; from here on poll() decides.
  SDL_StopTextInput();
  // The system may have granted another size, and a dense display has more pixels than points. A
  // hidden one keeps the size it was asked for.
  if (!p.hidden) SDL_GL_GetDrawableSize(p.window, &width, &height);
  p.gpu = std::make_unique<Gpu>(!p.hidden);
  p.gpu->resize(width, height);
}
Window::~Window() = default;

bool Window::hidden() const { return parts_->hidden; }
bool Window::isAway() const { return parts_->away; }
bool Window::drawsSlowly() const { return parts_->gpu->isSlow(); }
Vec2 Window::size() const { return parts_->gpu->size(); }
void Window::resize(int width, int height) { parts_->gpu->resize(width, height); }
Gpu& Window::gpu() { return *parts_->gpu; }

void Window::poll() {
  // The exchange comes first, so the mark is cleared even if no keyboard is shown. Forgetting
  // `typing` makes the comparison below see a change, so input starts anew even if the new field
  // has the same place.
  if (std::exchange(typingElsewhere, false) && parts_->typing) {
    SDL_StopTextInput();  // drops what is being composed: it stands in the old field already
    parts_->typing.reset();
    // Stopped at 1000 ms, this gives 1060: text taken from the queue at 1030 is dropped, at 1060
    // it counts.
    parts_->quietUntil = SDL_GetTicks() + 60;
  }
  // SDL hears only of changes: a new or moved place starts text input, a place that is gone stops
  // it.
  if (std::exchange(parts_->typing, typingPlace) != typingPlace) {
    if (typingPlace) {
      Vec2 at = typingPlace->min, size = typingPlace->size();
      SDL_Rect place{static_cast<int>(at.x), static_cast<int>(at.y), static_cast<int>(size.x), static_cast<int>(size.y)};
      SDL_SetTextInputRect(&place);
      SDL_StartTextInput();
    } else {
      SDL_StopTextInput();
    }
  }
  SDL_Event event;
  while (SDL_PollEvent(&event)) parts_->take(event);
}

void Window::present() {
  // After a swap the back buffer's content is undefined, so swapping again without drawing could
  // show an older picture.
  if (!parts_->hidden && parts_->gpu->takeNews()) SDL_GL_SwapWindow(parts_->window);
}

void Window::setIcon(const Pixels& picture) {
  auto* bytes = const_cast<std::uint8_t*>(picture.bytes.data());
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(bytes, picture.width, picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
  if (!surface) return;
  // SDL makes its own copy of the icon, so the surface can go at once and the picture's bytes need
  // to last only for this call.
  SDL_SetWindowIcon(parts_->window, surface);
  SDL_FreeSurface(surface);
}

void Window::finish() { parts_->gpu->finish(); }

Pixels Window::picture() const {
  Vec2 size = parts_->gpu->size();
  return {static_cast<int>(size.x), static_cast<int>(size.y), parts_->gpu->read()};
}

void Window::savePicture(const std::string& path) {
  std::string file = pngFile(picture());
  std::ofstream out(path, std::ios::binary);
  // A file that could not be opened fails here too, so opening needs no test of its own.
  if (!out.write(file.data(), static_cast<std::streamsize>(file.size()))) throw Error("cannot write '", path, "'");
}
