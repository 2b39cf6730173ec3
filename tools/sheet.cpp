// Draws everything that can be called by name, to look at.
//
//   sheet FOLDER         backgrounds in three screen shapes, and one example of each of the rest
//   sheet FOLDER rods    the group "rods" of resources/drawings.txt, large and small; "all" for every group
//   sheet FOLDER places  the place and the guest of every scene side by side, in three screen shapes
//   sheet FOLDER places FILE    those of a file instead, each line a place and a guest
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/resources.h"
#include "engine/draw/drawing.h"
#include "engine/draw/painter.h"
#include "engine/platform/window.h"
#include "engine/scene/scene_file.h"
#include "engine/ui/image.h"
#include "lesson/guest.h"

namespace {
// Makes contact sheets as PNG files from a hidden window. They all go the same way: the window
// gets its size, painter.begin opens the view, pictures and their names are placed in it, and save
// ends the drawing and writes the file. The command line chooses where the names come from: the
// list of drawings, the groups of the text file, the scenes, or a file of places and guests. Most
// sheets use a view in which one unit is 100 pixels, and this matrix converts to it; places draws
// in pixels directly.
const Matrix kPixels = Matrix::placed({0, 0}, 0, {0.01, 0.01});

// Ends what painter.begin started, so each begin needs one save before the next.
void save(Window& window, Painter& painter, const std::string& file) {
  painter.end();
  window.savePicture(file);
  std::printf("%s: %d draw calls, %d vertices\n", file.c_str(), painter.count().calls, painter.count().vertices);
}

// All drawings but backgrounds, each fitted into a field of its own.
void drawings(Window& window, Painter& painter, const std::string& folder) {
  constexpr int kAcross = 9, kField = 210;
  List<std::string> names;
  for (const std::string& name : drawingNames())
    if (Painter::pictureSize(name).x < 1920) names.push_back(name);
  // Rows are rounded up: 20 names across 9 fields need 3 rows, 630 pixels.
  int high = (names.count() + kAcross - 1) / kAcross * kField;
  window.resize(kAcross * kField, high);
  // The view begins at the top left with y pointing up, so the rows lie at negative y.
  painter.begin({Vec2(0, -high / 100.0), Vec2(kAcross * kField / 100.0, 0)}, style::sky);
  for (int i = 0; i < names.count(); ++i) {
    std::string name = names[static_cast<std::size_t>(i)];
    // The middle of the field in pixels: number 10 is in column 1 of row 1, at (315, -315).
    Vec2 at((i % kAcross + 0.5) * kField, -(i / kAcross + 0.5) * kField), size = Painter::pictureSize(name);
    // Large pictures shrink to fit 180 by 140, which leaves room for the name below; small ones
    // are not enlarged.
    double scale = std::min(1.0, std::min(180.0 / size.x, 140.0 / size.y));
    painter.picture(name, kPixels * Matrix::placed(at + Vec2(0, 16), 0, Vec2(scale, scale)), size);
    painter.text(kPixels * Matrix::placed(at - Vec2(0, 88)), name, {.size = 22});
  }
  save(window, painter, folder + "/drawings.png");
}

// Examples in rows as they stand in the file, each with the words that call it.
void group(Window& window, Painter& painter, const std::string& file, const std::vector<std::string>& names, double scale) {
  constexpr double kWide = 1920, kGap = 36, kName = 30;
  struct Placed {
    std::string name;
    Vec2 at, size;
  };
  // The height of the sheet is known only when all rows are broken, so everything is placed first
  // and drawn afterwards.
  std::vector<Placed> placed;
  double x = kGap, y = kGap, high = 0;
  for (const std::string& name : names) {
    Vec2 size = Painter::pictureSize(name) * scale;
    // A name can be wider than its picture; the larger width keeps neighbours from overlapping.
    double wide = std::max<double>(size.x, measure(name, {.size = 20}).x);
    // Starts a new row below the highest picture of the last one, with room for its name.
    if (x + wide > kWide) x = kGap, y += high + kGap + kName, high = 0;
    // Here x counts from the middle of the sheet and y downwards from its top; the drawing loop
    // turns y round.
    placed.push_back({name, {x + wide / 2 - kWide / 2, y + size.y / 2}, size});
    x += wide + kGap, high = std::max<double>(high, size.y);
  }
  double all = y + high + kGap + kName;
  window.resize(static_cast<int>(kWide), static_cast<int>(all));
  painter.begin(Rect::around({0, 0}, {kWide / 100, all / 100}), style::sky);
  for (const Placed& p : placed) {
    Matrix m = kPixels * Matrix::placed({p.at.x, all / 2 - p.at.y});
    painter.picture(p.name, m, p.size);
    // The name goes 20 pixels below the picture's lower edge.
    painter.text(m * Matrix::placed({0, -p.size.y / 2 - 20}), p.name, {.size = 20});
  }
  save(window, painter, file);
}

void groups(Window& window, Painter& painter, const std::string& folder, const std::string& which) {
  std::istringstream lines(resourceText("resources/drawings.txt"));
  std::string name;
  std::vector<std::string> names;
  // A group is complete only when the next heading or the end of the text comes. So this runs
  // before `name` changes, and it empties the list even for a group that isn't wanted.
  auto finish = [&] {
    if (!names.empty() && (which == "all" || which == name)) {
      group(window, painter, folder + "/" + name + ".png", names, 1);
      group(window, painter, folder + "/" + name + "-small.png", names, 0.4);
    }
    names.clear();
  };
  for (std::string line; std::getline(lines, line);) {
    std::istringstream words(line);
    if (line.starts_with('[')) {
      finish();
      // "[rods]" gives 4 letters from place 1: rods.
      name = line.substr(1, line.find(']') - 1);
    } else if (!line.starts_with('#')) {
      for (std::string word; words >> word;) names.push_back(word);
    }
  }
  // No heading follows the last group, so it is finished here.
  finish();
}

// `at` is in units of 100 pixels from the middle of the picture. The default serves stays read
// from a file, which names no position.
struct Stay {
  std::string place, guest;
  Vec2 at{-8.4, -1.9};
};

List<Stay> staysOfScenes() {
  List<Stay> stays;
  for (const std::string& name : sceneNames()) {
    std::unique_ptr<SceneObject> scene = loadScene(name);
    for (const Ref<Guest>& guest : scene->all<Guest>())
      stays.push_back({guest->object().parent()->child("Back/Background")->get<Image>()->picture, guest->who, guest->position()});
  }
  // Sorted by place, so that guests of the same place stand next to each other.
  std::ranges::sort(stays, {}, &Stay::place);
  return stays;
}

// Reads pairs of words, so neither name may contain a blank; a last word without a partner is
// dropped.
List<Stay> staysOfFile(const std::string& file) {
  List<Stay> stays;
  std::ifstream lines(file);
  for (Stay stay; lines >> stay.place >> stay.guest;) stays.push_back(stay);
  return stays;
}

void places(Window& window, Painter& painter, const std::string& folder, const List<Stay>& stays) {
  constexpr int kAcross = 8;
  constexpr double kScale = 0.25, kGap = 12, kName = 30;
  for (Vec2 shape : {Vec2(1920, 1080), Vec2(1920, 1440), Vec2(2400, 1080)}) {
    // For 1920 by 1080 a field is 492 by 312 pixels: a quarter of the shape, plus the gap and a
    // line for the name.
    Vec2 field = shape * kScale + Vec2(kGap, kGap + kName), all = field * Vec2(kAcross, (stays.count() + kAcross - 1) / kAcross);
    window.resize(static_cast<int>(all.x), static_cast<int>(all.y));
    painter.begin(Rect::around({}, all), style::paper);
    for (int i = 0; i < stays.count(); ++i) {
      const Stay& stay = stays[i];
      // Counts fields from the top left, then moves by half the sheet, because the view has its
      // origin in the middle.
      Vec2 middle = field * Vec2(i % kAcross + 0.5, -(i / kAcross) - 0.5) + all * Vec2(-0.5, 0.5);
      Matrix m = Matrix::placed(middle + Vec2(0, kName / 2), 0, {kScale, kScale});
      // Keeps a guest at the edge from reaching into the next field. The clip ends before the
      // name, which stands below the picture.
      painter.pushClip(m, Rect::around({}, shape));
      painter.picture(stay.place, m, shape);
      drawGuest(painter, m * Matrix::placed(stay.at * 100, 0, {0.66, 0.66}), stay.guest, {.gaze = {0.5, 0.2}, .time = 1});
      painter.popClip();
      painter.text(Matrix::placed(middle - Vec2(0, field.y / 2 - kName / 2)), stay.place + " " + stay.guest, {.size = 20});
    }
    save(window, painter, folder + "/places-" + std::to_string(static_cast<int>(shape.x)) + "x" + std::to_string(static_cast<int>(shape.y)) + ".png");
  }
}
}  // namespace

int main(int argc, char** argv) {
  std::string folder = argc > 1 ? argv[1] : ".";
  std::filesystem::create_directories(folder);
  Window window(Window::Hidden);
  Painter painter(window);
  // The functions return nothing; the comma makes 0 the result of main.
  if (argc > 2 && argv[2] == std::string("places")) return places(window, painter, folder, argc > 3 ? staysOfFile(argv[3]) : staysOfScenes()), 0;
  if (argc > 2) return groups(window, painter, folder, argv[2]), 0;
  drawings(window, painter, folder);
  for (Vec2 pixels : {Vec2(1920, 1080), Vec2(1440, 1080), Vec2(2400, 1080)}) {
    window.resize(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
    // The smaller ratio keeps at least 1920 by 1080 in view: 1440 by 1080 gives 0.75 and so 1920
    // by 1440, while 2400 by 1080 gives 1 and shows more at the sides.
    double scale = std::min(pixels.x / 1920, pixels.y / 1080);
    for (const std::string& name : drawingNames()) {
      // The same limit as in drawings(), so a picture is either in that sheet or has files of its
      // own here.
      if (Painter::pictureSize(name).x < 1920) continue;
      painter.begin(Rect::around({0, 0}, pixels / scale / 100));
      painter.picture(name, kPixels, pixels / scale);
      save(window, painter, folder + "/" + name + "-" + std::to_string(static_cast<int>(pixels.x)) + ".png");
    }
  }
}
