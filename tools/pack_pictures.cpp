// Draws the pictures named in resources/pictures.txt as PNG files: pack_pictures ICONS.json PICTURES.txt FOLDER
#include <cairo.h>
#include <librsvg/rsvg.h>

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <nlohmann/json.hpp>
#include <set>
#include <sstream>

namespace fs = std::filesystem;
using Json = nlohmann::json;

namespace {
constexpr int kSize = 240;  // pixels each way: sharp at up to that many on the screen
const std::string kTrimmed = "-trimmed";

// Follows aliases until the name is no longer one, then wraps the icon's body in an SVG document.
// An unknown name gives an empty text, which main reports as an error.
std::string svg(const Json& set, std::string name) {
  while (set.at("aliases").contains(name)) name = set["aliases"][name].at("parent");
  if (!set.at("icons").contains(name)) return "";
  const Json& icon = set["icons"][name];
  // The icon's own value comes first, then that of the whole set, then the given default.
  auto number = [&](const char* key, int otherwise) { return icon.value(key, set.value(key, otherwise)); };
  std::ostringstream out;
  out << R"(<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" viewBox=")" << number("left", 0) << ' ' << number("top", 0)
      << ' ' << number("width", 16) << ' ' << number("height", 16) << "\">" << icon.at("body").get<std::string>() << "</svg>";
  return out.str();
}

// Leaves the empty margin away, so that the thing is exactly as long as its picture.
cairo_surface_t* trimmed(cairo_surface_t* whole) {
  // Cairo requires the flush before the pixels are read directly.
  cairo_surface_flush(whole);
  int size = cairo_image_surface_get_width(whole), stride = cairo_image_surface_get_stride(whole);
  const unsigned char* pixels = cairo_image_surface_get_data(whole);
  // The box starts inside out, so the first visible pixel sets all four sides. Right and bottom
  // lie one past the last pixel: columns 50 to 189 give 50 and 190, a width of 140.
  int left = size, right = 0, top = size, bottom = 0;
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x)
      if (pixels[y * stride + x * 4 + 3] > 40) {
        left = std::min(left, x), right = std::max(right, x + 1);
        top = std::min(top, y), bottom = std::max(bottom, y + 1);
      }
  // With no pixel above the limit the differences are negative, and a picture of one pixel is made
  // instead.
  cairo_surface_t* cut = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, std::max(1, right - left), std::max(1, bottom - top));
  cairo_t* cairo = cairo_create(cut);
  cairo_set_source_surface(cairo, whole, -left, -top);
  cairo_paint(cairo);
  cairo_destroy(cairo);
  // The given surface is used up here; the caller goes on with the returned one and must destroy
  // that.
  cairo_surface_destroy(whole);
  return cut;
}

bool draw(const std::string& text, int size, bool trim, const std::string& file) {
  RsvgHandle* picture = rsvg_handle_new_from_data(reinterpret_cast<const guint8*>(text.data()), text.size(), nullptr);
  if (!picture) return false;
  cairo_surface_t* surface = cairo_image_surface_create(CAIRO_FORMAT_ARGB32, size, size);
  cairo_t* cairo = cairo_create(surface);
  RsvgRectangle all{0, 0, static_cast<double>(size), static_cast<double>(size)};
  bool done = rsvg_handle_render_document(picture, cairo, &all, nullptr);
  cairo_destroy(cairo);
  if (trim) surface = trimmed(surface);
  // A failed rendering writes no file, but the code still goes on to release surface and handle.
  done = done && cairo_surface_write_to_png(surface, file.c_str()) == CAIRO_STATUS_SUCCESS;
  cairo_surface_destroy(surface);
  g_object_unref(picture);
  return done;
}
}  // namespace

int main(int argc, char** argv) try {
  if (argc != 4) throw std::runtime_error("usage: pack_pictures ICONS.json PICTURES.txt FOLDER");
  std::ifstream icons(argv[1]), list(argv[2]);
  Json set = Json::parse(icons);
  fs::path folder = argv[3];
  fs::create_directories(folder);

  std::set<std::string> wanted;
  std::string line;
  for (int number = 1; std::getline(list, line); ++number) {
    // Everything after a # is left out; without one, find gives npos and the whole line is kept.
    std::istringstream words(line.substr(0, line.find('#')));
    for (std::string name; words >> name;) {
      int size = kSize;
      // In "apple-trimmed=120" the size becomes 120 and the name "apple-trimmed"; the icon drawn
      // is "apple". The size is that of the square before trimming. A size that is no number is
      // read as 0 and refused below.
      if (auto cut = name.find('='); cut != std::string::npos) {
        size = std::atoi(name.c_str() + cut + 1);
        name.resize(cut);
      }
      std::string where = std::string(argv[2]) + ":" + std::to_string(number) + ": '" + name + "' ";
      if (size < 16 || size > 1000) throw std::runtime_error(where + "has a size outside 16 to 1000");
      // The set holds file names, as the tidying at the end compares them with the folder's
      // entries.
      if (!wanted.insert(name + ".png").second) throw std::runtime_error(where + "stands here twice");
      bool trim = name.ends_with(kTrimmed);
      std::string text = svg(set, trim ? name.substr(0, name.size() - kTrimmed.size()) : name);
      if (text.empty()) throw std::runtime_error(where + "is not in the picture set");
      if (!draw(text, size, trim, folder / (name + ".png"))) throw std::runtime_error(where + "cannot be drawn");
    }
  }
  // Reached only when every picture was drawn, since an error leaves earlier. Whatever else lies
  // in the folder is removed, so it must hold nothing but these pictures.
  for (auto& entry : fs::directory_iterator(folder))
    if (!wanted.contains(entry.path().filename())) fs::remove(entry.path());
  std::cout << wanted.size() << " pictures\n";
} catch (const std::exception& e) {
  std::cerr << e.what() << '\n';
  return 1;
}
