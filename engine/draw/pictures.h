// Pictures by name: those of resources/pictures.txt, and those given while the app runs.
#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/platform/pixels.h"

bool hasPicture(std::string_view name);
std::vector<std::string> pictureNames();  // of the set, sorted
// In design pixels: 128 along the longer side for those of the set, else one for each of its own pixels.
Vec2 pictureSize(std::string_view name);
// A picture made or received at run time; a second one of that name replaces the first.
void givePicture(const std::string& name, Pixels pixels);
void dropPicture(const std::string& name);

// The pixels behind a name, and a number that changes when others are given.
struct PictureSource {
  Pixels pixels;
  int version = 0;
};
PictureSource pictureSource(std::string_view name);
int pictureVersion(std::string_view name);
