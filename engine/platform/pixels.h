// Pictures in memory, and PNG and JPEG files.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

// Rows from the top, four bytes for each pixel: red, green, blue, alpha; straight, not premultiplied.
struct Pixels {
  int width = 0, height = 0;
  std::vector<std::uint8_t> bytes;
};

// The content of a PNG or JPEG file; an Error if it is none.
Pixels readPicture(std::string_view file);
std::string pngFile(const Pixels& pixels);
