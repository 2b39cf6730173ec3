// Films a play: every fourth frame becomes a picture, and ffmpeg makes a film of them. A hand shows what the finger does.
#pragma once
#include <filesystem>
#include <thread>

#include "engine/platform/process.h"
#include "engine/play/play.h"
#include "engine/ui/image.h"

// Records a Play through its eachFrame hook, which the constructor sets and which moves the hand
// and saves numbered pictures into a temporary folder. After the scene has been played, cut() has
// to be called to turn them into the film; the destructor only unhooks and deletes the folder. The
// Play must outlive the Film, which keeps a reference to it.
class Film {
 public:
  Film(Play& play, std::string file) : play_(play), file_(std::move(file)), folder_(std::filesystem::temp_directory_path() / joined("film-", getpid())) {
    std::filesystem::create_directories(folder_);
    hand_ = makeFrom("Prefabs/tutorial/Hand");
    hand_->moveTo({0, -4});
    play_.eachFrame = [this] { frame(); };
  }
  ~Film() {
    play_.eachFrame = nullptr;
    std::filesystem::remove_all(folder_);
  }

  // The hand goes there first, so that one sees what will be touched.
  void pointAt(Vec2 place) {
    constexpr int kFrames = 40;
    Vec2 from = hand_->position();
    for (int i = 1; i <= kFrames; ++i) {
      double way = double(i) / kFrames;
      // Eases in and out: a quarter of the time covers about 16 percent of the way, half the time
      // covers half.
      hand_->moveTo(lerp(from, place, way * way * (3 - 2 * way)));
      play_.frames(1);
    }
    play_.frames(12);
  }

  void cut() {
    // Unhooked first, so that no picture is added while ffmpeg reads them; what is played
    // afterwards is not filmed.
    play_.eachFrame = nullptr;
    Process maker({"ffmpeg", "-nostdin", "-y", "-loglevel", "error", "-framerate", "15", "-i", (folder_ / "%05d.png").string(), "-pix_fmt", "yuv420p",
                   "-preset", "veryfast", "-crf", "28", "-movflags", "+faststart", file_});
    while (maker.isRunning()) {
      std::this_thread::sleep_for(std::chrono::milliseconds(20));
      pollProcesses();
    }
    if (!maker.succeeded()) throw Error("no film: ", maker.output);
  }

 private:
  void frame() {
    if (!hand_) return;
    if (play_.isDown()) hand_->moveTo(play_.finger());
    hand_->getInChildren<Image>()->picture = play_.isDown() ? "hand:pressing" : "hand";
    if (frames_++ % 4 == 0) play_.savePicture((folder_ / formatted()).string());
  }
  // Runs after frames_ was raised: frame 0 gives 1 / 4 = 0 and "00000.png", frame 4 gives 5 / 4 =
  // 1 and "00001.png". The numbers have no gaps, as ffmpeg's pattern needs.
  std::string formatted() const {
    std::string number = std::to_string(frames_ / 4);
    return std::string(5 - std::min<std::size_t>(number.size(), 5), '0') + number + ".png";
  }

  Play& play_;
  std::string file_;
  std::filesystem::path folder_;
  Ref<SceneObject> hand_;
  int frames_ = 0;
};
