// The web service for a school or a match: in the foreground, until it is interrupted. The app alone needs none, it brings its own.
//   service [--port N] [--data FILE] [--seed-users PASSWORD] [--listen ADDRESS]
// --seed-users adds teachers (kim@school.test, miller@school.test) and students (student1@school.test to student40@school.test) to develop with.
// --listen 0.0.0.0 answers other devices, too, so that children can play matches. Only in a network that you trust: whoever is in it can read
// and change all records.
#include <sys/stat.h>

#include <csignal>
#include <cstdio>
#include <filesystem>

#include "engine/base/log.h"
#include "tools/own_service.h"

namespace fs = std::filesystem;

static constexpr const char* kHelp =
    "service [--port 3977] [--data FILE] [--seed-users PASSWORD] [--listen ADDRESS]\n"
    "  --seed-users  adds teachers and students to try the app with, such as kim@school.test and student1@school.test\n"
    "  --listen      0.0.0.0 answers other devices, too: only in a network that you trust";

int main(int argc, char** argv) try {
  int port = 3977;
  std::string password, address = "127.0.0.1";
  fs::path file = dataFolder() / "service.db";
  for (int i = 1; i < argc; ++i) {
    std::string option = argv[i];
    if (option == "--help") {
      std::puts(kHelp);
      return 0;
    }
    if (++i == argc) throw Error("nothing follows ", option);
    if (option == "--port")
      port = std::stoi(argv[i]);
    else if (option == "--data")
      file = argv[i];
    else if (option == "--seed-users")
      password = argv[i];
    else if (option == "--listen")
      address = argv[i];
    else
      throw Error("no option ", option, "\n", kHelp);
  }
  sigset_t ends;
  sigemptyset(&ends);
  sigaddset(&ends, SIGINT);
  sigaddset(&ends, SIGTERM);
  pthread_sigmask(SIG_BLOCK, &ends, nullptr);  // before there are threads, so that only sigwait sees them

  umask(077);  // children's records are for their owner's eyes
  std::unique_ptr<Service> service = ownService(file);
  if (!password.empty()) service->seedUsers(password);
  log(joined("answering on http://", address, ":", service->start(port, address)));
  int signal;
  sigwait(&ends, &signal);
} catch (const std::exception& error) {
  log(joined("service: ", error.what()));
  return 1;
}
