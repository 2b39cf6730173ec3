#include "engine/base/log.h"

#include <cstdio>

std::function<void(const std::string&)> onError;

void log(const std::string& line) { std::fprintf(stderr, "%s\n", line.c_str()); }

void reportError(const std::string& what) {
  log("error: " + what);
  if (onError) onError(what);
}
