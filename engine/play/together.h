// Several players in one test, each in a process of its own, as the world and its clocks are one for each process. They are held in step,
// frame by frame, and meet wherever their scenes do: in a web service that the test has started before.
//
//   playTogether(8, [](int player) {
//     Play play({.seed = player + 1u});
//     play.open("Multiplayer");
//     EXPECT_TRUE(…);                     // fails the whole test
//   });
#pragma once
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>
#include <functional>
#include <limits>
#include <span>

#include "engine/scene/world.h"

class InStep {
 public:
  using Frames = std::atomic<int>;
  static constexpr int kGone = std::numeric_limits<int>::max();  // waits for nobody, and nobody for it

  // Of each player, in memory that all processes share.
  static inline std::span<Frames> all;
  static inline int me = 0;

 private:
  static void wait() {
    if (all.empty()) return;
    int frame = ++all[static_cast<std::size_t>(me)];
    for (Frames& other : all)
      while (other < frame) usleep(50);
  }
  static inline const FrameCall everyFrame{Phase::Web, wait};
};

inline void playTogether(int players, const std::function<void(int player)>& play) {
  auto count = static_cast<std::size_t>(players);
  void* shared = mmap(nullptr, count * sizeof(InStep::Frames), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
  ASSERT_NE(shared, MAP_FAILED);
  std::span<InStep::Frames> frames(new (shared) InStep::Frames[count](), count);
  std::fflush(nullptr);  // else each process would write it once more

  std::map<pid_t, int> running;
  for (int player = 0; player < players; ++player) {
    pid_t process = fork();
    ASSERT_GE(process, 0);
    if (process > 0) {
      running[process] = player;
      continue;
    }
    InStep::all = frames;
    InStep::me = player;
    try {
      world().clear();  // nothing of the test's own run is shared
      play(player);
    } catch (const std::exception& error) {
      ADD_FAILURE() << error.what();
    }
    std::fflush(nullptr);
    _exit(testing::Test::HasFailure());
  }
  while (!running.empty()) {
    int status = 0;
    pid_t ended = waitpid(-1, &status, 0);
    auto player = running.find(ended);
    if (player == running.end()) continue;
    EXPECT_EQ(status, 0) << "player " << player->second;
    frames[static_cast<std::size_t>(player->second)] = InStep::kGone;
    running.erase(player);
  }
  munmap(shared, count * sizeof(InStep::Frames));
}
