// The graphics card behind plain types: square pages of pictures and signs, and triangles in pixels from the upper left.
#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/base/geometry.h"

struct Vertex {
  float x, y;            // pixels
  std::uint16_t u, v;    // place on the page, 0 to 65535
  std::uint32_t colour;  // premultiplied, red in the lowest byte
  std::uint32_t page = 0;

  // A straight line with round ends is one rectangle that the card rounds off: `u` and `v` count eighths of a pixel along and across the
  // line from its middle, which is 32768, and `page` holds half its length and half its width.
  static constexpr double kLongest = 4000, kWidest = 120;
  static std::uint32_t bar(double halfLength, double halfWidth) {
    return 1u << 22 | static_cast<std::uint32_t>(halfLength * 4 + 0.5) << 9 | static_cast<std::uint32_t>(halfWidth * 8 + 0.5);
  }
  static std::uint16_t eighths(double pixels) { return static_cast<std::uint16_t>(32768.5 + pixels * 8); }
};

// Triangles drawn in one call.
struct Batch {
  int texture = 0;                     // 0: the shared pages; else what newTexture() gave
  int clip[4] = {0, 0, 0, 0};          // x, y, width, height in pixels
  int target = 0;                      // 0: the picture; 1 and up: the mask of that depth
  int mask = 0;                        // 0: none, else only where this mask lets through
  bool fresh = false;                  // empties its target first
  bool erase = false;                  // takes away instead of covering
  std::uint32_t first = 0, count = 0;  // indices
  bool operator==(const Batch&) const = default;
};

class Gpu {
 public:
  static constexpr int kPage = 1024;  // pixels each way

  // Draws on the window, or into a picture that can be read.
  explicit Gpu(bool onWindow);
  ~Gpu();

  int newPage();
  // Premultiplied colours, four bytes each. With `small` also the smaller copies that shrunk pictures are drawn from:
  // then the place and size must be multiples of 16.
  void writePage(int page, int x, int y, int width, int height, const std::uint8_t* colours, bool small);
  // A picture of any size for itself.
  int newTexture(int width, int height, const std::uint8_t* colours);
  void dropTexture(int texture);

  void resize(int width, int height);
  // A frame that equals the last one costs nothing: a tablet's battery lasts longer.
  void draw(const std::vector<Vertex>& vertices, const std::vector<std::uint32_t>& indices, const std::vector<Batch>& batches, Colour background);
  bool takeNews();  // whether anything was drawn since the last question
  void drawAnew();  // the next frame, even if it equals the last
  void finish();
  bool isSlow() const;  // the processor draws: there is no graphics card
  std::vector<std::uint8_t> read() const;
  Vec2 size() const;

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};
