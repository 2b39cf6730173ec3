// The app: a window on its first scene, and behind it the web service that keeps the records, unless another one is named.
//   starland [--scene NAME] [--data DIR] [--server URL]
#include <chrono>
#include <cstdio>
#include <future>
#include <thread>

#include <sys/stat.h>

#include "engine/base/options.h"
#include "engine/base/random.h"
#include "engine/data/files.h"
#include "engine/draw/painter.h"
#include "engine/input/fingers.h"
#include "engine/platform/window.h"
#include "engine/scene/canvas.h"
#include "engine/sound/mixer.h"
#include "engine/web/http.h"
#include "tools/own_service.h"

int main(int argc, char** argv) try {
  std::string scene = "Splash";
  for (int i = 1; i + 1 < argc; i += 2) {
    std::string option = argv[i];
    if (option == "--scene") scene = argv[i + 1];
    if (option == "--data") setDataFolder(argv[i + 1]);
    if (option == "--server") setOption("server", argv[i + 1]);
  }
  // While the window opens, the service wakes up and the music is read.
  umask(077);  // children's records are for their owner's eyes
  std::future<std::unique_ptr<Service>> waking;
  if (option("server").empty()) waking = std::async([] { return ownService(); });
  readSoundAhead("Sound/IntroBGM");

  using Clock = std::chrono::steady_clock;
  chance().seed(static_cast<std::uint64_t>(std::chrono::system_clock::now().time_since_epoch().count()));

  Window window(Window::Visible, 1280, 720, "Starland");
  if (window.hidden()) throw Error("no display here; tools/stage opens scenes without one");
  Painter painter(window);
  std::unique_ptr<Service> service;
  if (waking.valid()) {  // on a free port, heard by this machine only; a second window has its own, on the same records
    service = waking.get();
    setOption("server", joined("http://127.0.0.1:", service->start()));
  }
  changeScene(scene);
  world().endFrame();

  // 60 updates a second whatever the display does; after a stall at most 5, the rest is dropped.
  auto last = Clock::now();
  double owed = Time::kStep;  // the first at once
  bool isSeen = false;
  while (!appQuits()) {
    window.poll();
    if (window.isAway()) {  // nobody looks: the lesson waits
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
      last = Clock::now();
      continue;
    }
    Screen::pixels = window.size();
    auto now = Clock::now();
    owed += std::chrono::duration<double>(now - last).count();
    if (double tooMuch = owed - 5 * Time::kStep; tooMuch > 0) {
      owed -= tooMuch;
      if (tooMuch < 1) Time::missed += tooMuch;  // more is a device that slept
    }
    last = now;
    if (owed < Time::kStep) {
      std::this_thread::sleep_for(std::chrono::duration<double>(Time::kStep - owed));
      continue;
    }
    bool drawn = false;
    for (; owed >= Time::kStep; owed -= Time::kStep) {
      world().step();
      // Without a graphics card half of the pictures will do while no finger is there.
      bool skips = window.drawsSlowly() && fingers().all().empty() && Time::frame % 2;
      if (owed < 2 * Time::kStep && !skips) {
        painter.time = Time::realNow;
        painter.begin(Camera::view());
        world().draw(painter);
        painter.end();
        drawn = true;
      }
      world().endFrame();
    }
    if (!drawn) continue;
    window.present();
    if (!std::exchange(isSeen, true)) {  // what can wait until there is something to look at
      if (auto icon = readFile(madePath("icon.png"))) window.setIcon(readPicture(*icon));
      mixer().openDevice();  // without a loudspeaker the app goes on in silence
    }
  }
  finishRequests(3);
  world().clear();
  mixer().closeDevice();
  return 0;
} catch (const std::exception& e) {
  std::fprintf(stderr, "%s\n", e.what());
  return 1;
}
