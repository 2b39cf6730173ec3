// Pictures drawn in code, called by name and parameters just like the others: picture="rod:5".
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"

class Painter;

// What is asked of a drawing. Lengths are design pixels; the drawing stands around its matrix's origin.
struct Sketch {
  std::vector<std::string_view> words;  // of "rod:5:lying" those behind the name
  Vec2 size;
  double time = 0;  // seconds, for what moves

  std::string_view word(std::size_t i, std::string_view otherwise = "") const { return i < words.size() ? words[i] : otherwise; }
  double number(std::size_t i, double otherwise) const;
  bool has(std::string_view word) const;
};

// One made as a global object registers itself:
//   const Drawing rod{"rod", [](const Sketch& s) { return Vec2(88, 52 * s.number(0, 1)); }, [](Painter& p, const Matrix& at, const Sketch& s) { … }};
struct Drawing {
  using Size = Vec2 (*)(const Sketch&);
  using Draw = void (*)(Painter&, const Matrix&, const Sketch&);
  Size size;  // the natural one
  Draw draw;
  Drawing(const std::string& name, Size size, Draw draw);
  Drawing(const Drawing&) = delete;  // the register points at it
};

// The drawing that a picture name calls, with its words cut out into `sketch`; null when there is none.
const Drawing* findDrawing(std::string_view picture, Sketch& sketch);
std::vector<std::string> drawingNames();
