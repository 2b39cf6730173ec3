// The log of debug builds and tests. Never put a name, e-mail, token, password or drawing into it.
#pragma once
#include <functional>
#include <string>

// Writes one line to the standard error stream.
void log(const std::string& line);

// Reports an error that was caught at a border; the app goes on. Tests count these and fail.
void reportError(const std::string& what);
// Who is told besides the log: `Play` and the stage tool set this.
extern std::function<void(const std::string& what)> onError;
