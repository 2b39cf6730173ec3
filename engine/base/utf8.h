// Texts as characters instead of bytes.
#pragma once
#include <string>
#include <string_view>

// Broken bytes become the sign for "unknown". Hangul typed as single letters is put together: ㅎㅏㄴ (as some systems send it) is 한.
std::u32string characters(std::string_view utf8);
std::string utf8(std::u32string_view characters);
