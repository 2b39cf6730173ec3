#include "engine/draw/pictures.h"

#include <array>
#include <filesystem>
#include <fstream>

#include "engine/base/error.h"
#include "engine/base/resources.h"
#include "engine/data/files.h"

namespace {
struct Given {
  Pixels pixels;
  int version = 0;
};
std::map<std::string, Given, std::less<>>& given() {
  static std::map<std::string, Given, std::less<>> all;
  return all;
}

// Width and height stand at fixed places of a PNG file's first bytes.
Vec2 sizeInFile(std::string_view name) {
  std::array<unsigned char, 24> head{};
  std::ifstream in(madePath("pictures/" + std::string(name) + ".png"), std::ios::binary);
  if (!in.read(reinterpret_cast<char*>(head.data()), head.size())) throw Error("picture '", name, "' can't be read");
  auto number = [&](std::size_t at) { return static_cast<float>(head[at] << 24 | head[at + 1] << 16 | head[at + 2] << 8 | head[at + 3]); };
  return {number(16), number(20)};
}

const std::set<std::string, std::less<>>& packed() {
  static const auto all = [] {
    std::set<std::string, std::less<>> names;
    std::error_code gone;
    for (auto& entry : std::filesystem::directory_iterator(madePath("pictures"), gone)) names.insert(entry.path().stem());
    return names;
  }();
  return all;
}
}  // namespace

std::vector<std::string> pictureNames() { return {packed().begin(), packed().end()}; }
bool hasPicture(std::string_view name) { return packed().contains(name) || given().contains(name); }

Vec2 pictureSize(std::string_view name) {
  if (auto own = given().find(name); own != given().end()) return Vec2(own->second.pixels.width, own->second.pixels.height);
  static std::map<std::string, Vec2, std::less<>> known;
  if (auto size = known.find(name); size != known.end()) return size->second;
  if (!packed().contains(name)) throw Error("no picture '", name, "'");
  Vec2 pixels = sizeInFile(name);
  return known[std::string(name)] = pixels * (128 / std::max(pixels.x, pixels.y));
}

void givePicture(const std::string& name, Pixels pixels) {
  static int versions = 0;
  if (pixels.width <= 0 || pixels.height <= 0) throw Error("picture '", name, "' is empty");
  given().insert_or_assign(name, Given{std::move(pixels), ++versions});
}
void dropPicture(const std::string& name) { given().erase(name); }

int pictureVersion(std::string_view name) {
  if (given().empty()) return 0;
  auto own = given().find(name);
  return own == given().end() ? 0 : own->second.version;
}

PictureSource pictureSource(std::string_view name) {
  if (auto own = given().find(name); own != given().end()) return {own->second.pixels, own->second.version};
  if (!packed().contains(name)) throw Error("no picture '", name, "'");
  return {readPicture(readFile(madePath("pictures/" + std::string(name) + ".png")).value_or("")), 0};
}
