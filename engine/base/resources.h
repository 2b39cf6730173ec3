// The files that ship with the program: data/ beside it. Paths count from there, letter case ignored.
#pragma once
#include <string>
#include <string_view>
#include <vector>

// The real path of "resources/Sound/Answer.wav"; empty when there is none.
std::string resourcePath(std::string_view name);
// The whole file; raises an Error when there is none.
std::string resourceText(std::string_view name);
// Where the build has put what it made of pictures, sounds and fonts: beside the program, whatever folder is set.
std::string madePath(std::string_view name);
// All resource names that end so, sorted: ".scene.xml".
std::vector<std::string> resourcesEnding(std::string_view ending);
// Another folder than the one beside the program: tests lay their own files there. An empty name goes back to it.
void setResourceFolder(const std::string& folder);
std::string resourceFolder();
int resourceChanges();  // raised by each setResourceFolder(): what was read before may have changed
