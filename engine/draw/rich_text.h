// Characters with what the tags around them say.
#pragma once
#include <string_view>
#include <vector>

#include "engine/draw/text.h"

struct RichCharacter {
  char32_t sign = 0;  // 0: only a space of this width
  float size = 0, rise = 0, space = 0;
  Colour colour;
  Weight weight = Weight::Regular;
  bool underlined = false;
};
std::vector<RichCharacter> readTags(std::string_view words, const TextStyle& style);
