// Draws everything that can be called by name, to look at: sheet FOLDER. Backgrounds in three screen shapes, the rest on one sheet.
#include <cstdio>
#include <filesystem>

#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "engine/platform/window.h"

namespace {
const Matrix kPixels = Matrix::placed({0, 0}, 0, {0.01, 0.01});

void save(Window& window, Painter& painter, const std::string& file) {
  painter.end();
  window.savePicture(file);
  std::printf("%s: %d draw calls, %d vertices\n", file.c_str(), painter.count().calls, painter.count().vertices);
}

// All drawings of the usual size, in rows.
void drawings(Window& window, Painter& painter, const std::string& folder) {
  window.resize(1920, 1600);
  painter.begin(Rect::around({0, 0}, {19.2, 16}), style::sky);
  double x = -930, y = 770, high = 0;
  for (const std::string& name : drawingNames()) {
    Vec2 size = Painter::pictureSize(name);
    if (size.x > 900) continue;
    if (x + size.x > 940) x = -930, y -= high + 60, high = 0;
    painter.picture(name, kPixels * Matrix::placed({x + size.x / 2, y - size.y / 2}), size);
    painter.text(kPixels * Matrix::placed({x + size.x / 2, y - size.y - 34}), name, {.size = 24});
    x += std::max<double>(size.x, 110) + 30, high = std::max<double>(high, size.y);
  }
  save(window, painter, folder + "/drawings.png");
}
}  // namespace

int main(int argc, char** argv) {
  std::string folder = argc > 1 ? argv[1] : ".";
  std::filesystem::create_directories(folder);
  Window window(Window::Hidden);
  Painter painter(window);
  drawings(window, painter, folder);
  for (Vec2 pixels : {Vec2(1920, 1080), Vec2(1440, 1080), Vec2(2400, 1080)}) {
    window.resize(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    double scale = std::min(pixels.x / 1920, pixels.y / 1080);
    for (const std::string& name : drawingNames()) {
      if (Painter::pictureSize(name).x < 1920) continue;
      painter.begin(Rect::around({0, 0}, pixels / scale / 100));
      painter.picture(name, kPixels, pixels / scale);
      save(window, painter, folder + "/" + name + "-" + std::to_string(static_cast<int>(pixels.x)) + ".png");
    }
  }
}
