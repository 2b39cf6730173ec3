// The window, or with no display a picture in memory that behaves like one. Its input goes to feedInput().
#pragma once
#include <memory>
#include <string>

#include "engine/base/geometry.h"
#include "engine/platform/pixels.h"

class Gpu;

class Window {
 public:
  enum Kind { Visible, Hidden };
  // A visible window becomes a hidden one where there is no display.
  explicit Window(Kind kind, int width = 1920, int height = 1080, const std::string& title = "");
  ~Window();
  Window(const Window&) = delete;
  Window& operator=(const Window&) = delete;

  bool hidden() const;
  bool isAway() const;                 // minimised, or behind another app on a phone
  bool drawsSlowly() const;            // there is no graphics card: the processor draws
  Vec2 size() const;                   // in real pixels; follows the user's resizing
  void resize(int width, int height);  // for a hidden one
  void setIcon(const Pixels& picture);
  void poll();     // hands what happened to feedInput(), and shows the keyboard while typingPlace is set
  void present();  // shows what was drawn

  void finish();  // waits until the graphics card has drawn all, for measuring

  Pixels picture() const;                     // what was drawn last; of a hidden one
  void savePicture(const std::string& path);  // as PNG

  Gpu& gpu();

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};
