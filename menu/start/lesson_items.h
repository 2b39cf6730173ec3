// Which lesson an item of a chapter plays.
#pragma once
#include <optional>
#include <string>

#include "app/difficulty.h"

struct LessonItem {
  std::string scene;
  Difficulty difficulty;
  bool second = false;  // the chapter's second lesson
};
// By the item's menu key, in the chapter that is chosen; none for tests and tools.
std::optional<LessonItem> LessonOf(const std::string& menuKey);
