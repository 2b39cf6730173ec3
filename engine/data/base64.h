// Files as text: standard Base64, padded and without line breaks.
#pragma once
#include <optional>
#include <string>
#include <string_view>

std::string toBase64(std::string_view bytes);
std::optional<std::string> fromBase64(std::string_view text);  // none for what is no such text
