// Draws one frame: shapes, pictures and text, in the order of the calls.
// Every call takes a matrix that places its own space in the world; lengths are in that space, y points up.
#pragma once
#include <functional>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/draw/text.h"

class Window;

// One colour, or two that run from top to bottom of the shape.
struct Fill {
  Colour top, bottom;
  constexpr Fill(Colour all) : top(all), bottom(all) {}
  constexpr Fill(Colour top, Colour bottom) : top(top), bottom(bottom) {}
};

struct Stroke {
  double width = 0.1;
  Colour colour;
  double dash = 0, gap = 0;  // with a gap, dashes of this length; a dash of 0 is a round dot
  bool closed = false;
};

// A piece of a picture: a bar that fills, a pie that opens.
struct Part {
  enum Kind { Whole, Across, Up, Round } kind = Whole;
  double amount = 1;  // 0 to 1
  bool back = false;  // from the right, from the top, anticlockwise
  double from = 90;   // where Round starts: degrees anticlockwise from the right

  std::vector<Vec2> outline(Vec2 size) const;
};

class Painter {
 public:
  double time = 0;  // seconds, for drawings that move

  explicit Painter(Window& window);
  ~Painter();

  // `view` is the part of the world that fills the window.
  void begin(Rect view, Colour background = Colour::hex(0x000000));
  void end();

  // From the picture set, given at run time, or drawn in code ("rod:5"): all by name, around the matrix's origin.
  // Those drawn in code take lengths as design pixels; a scale of 0.01 in the matrix makes world units of them.
  void picture(std::string_view name, const Matrix& place, Vec2 size, Colour tint = {}, const Part& part = {});
  static Vec2 pictureSize(std::string_view name);  // in design pixels; an Error for an unknown name
  static bool hasPicture(std::string_view name);

  void box(const Matrix& place, Rect box, double radius, Fill fill);
  void ellipse(const Matrix& place, Rect box, Fill fill);
  // Angles are degrees anticlockwise from the right.
  void pie(const Matrix& place, Vec2 middle, double radius, double from, double sweep, Fill fill);
  void arc(const Matrix& place, Vec2 middle, double radius, double from, double sweep, const Stroke& stroke);
  // Any outline that does not cross itself.
  void polygon(const Matrix& place, std::span<const Vec2> points, Fill fill);
  // Round ends and corners.
  void line(const Matrix& place, std::span<const Vec2> points, const Stroke& stroke);

  // Three numbers of points for each triangle.
  void mesh(const Matrix& place, std::span<const Vec2> points, std::span<const int> triangles, Colour colour);

  void text(const Matrix& place, const TextLayout& layout, Colour tint = {});
  // In a box around the matrix's origin.
  void text(const Matrix& place, std::string_view words, const TextStyle& style, Vec2 box = {}) { text(place, layOut(words, style, box)); }

  // Multiplies the colours of what is drawn until popTint(): group opacity, dimming.
  void pushTint(Colour tint);
  void popTint();
  // Only within this upright box, and within those pushed before.
  void pushClip(const Matrix& place, Rect box);
  void popClip();
  // What `shape` draws lets through, or with `hole` covers, what is drawn until popMask().
  void pushMask(const std::function<void()>& shape, bool hole = false);
  void popMask();

  // Takes back what `draw` pushed and, ending in an exception, did not pop.
  void guard(const std::function<void()>& draw);

  struct Count {
    int calls = 0, vertices = 0;
  };
  Count count() const;  // of the last frame

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};
