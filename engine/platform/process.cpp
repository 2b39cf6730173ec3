/*
 * Runs another program with its input and output tied to this one, and moves the bytes a little
 * each frame. The constructor makes the channels, starts the program and puts the object on a
 * shared list. pollProcesses() goes through that list: each poll() sends more input, asks whether
 * the program has ended and takes what it wrote. When it has ended, its result is kept, both ends
 * are closed and it leaves the list.
 */
#include "engine/platform/process.h"

#include <fcntl.h>
#include <signal.h>
#include <spawn.h>
#include <sys/socket.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstring>

#include "engine/base/log.h"
#include "engine/scene/world.h"

extern char** environ;

namespace {
std::vector<Process*>& underWay() {
  static std::vector<Process*> all;
  return all;
}
// A closed end becomes -1, so closing it again can't hit a descriptor that has got the same number
// since.
void closeEnd(int& end) {
  if (end >= 0) close(end);
  end = -1;
}
}  // namespace

Process::Process(const std::vector<std::string>& command, std::string input) : input_(std::move(input)) {
  if (command.empty()) throw Error("no program to start");
  // Sockets, not pipes: writing to a program that has ended is then an error and not a signal that ends us.
  int toProgram[2] = {-1, -1}, fromProgram[2] = {-1, -1};
  if (socketpair(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0, toProgram) != 0 || pipe2(fromProgram, O_CLOEXEC) != 0) {
    // Nothing was started: id_ stays 0 and result_ -1, which to the caller is a program that ended
    // without success.
    closeEnd(toProgram[0]), closeEnd(toProgram[1]);
    log("no way to talk to " + command[0] + ": " + std::strerror(errno));
    return;
  }
  in_ = toProgram[0], out_ = fromProgram[0];
  // read() goes on until nothing is left, and would otherwise stop the frame there until the
  // program writes again.
  fcntl(out_, F_SETFL, O_NONBLOCK);

  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  // The four ends close themselves in the started program; it keeps just these two copies, as its
  // standard input and output.
  posix_spawn_file_actions_adddup2(&files, toProgram[1], STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&files, fromProgram[1], STDOUT_FILENO);
  posix_spawnattr_t how;
  posix_spawnattr_init(&how);
  sigset_t usual;
  sigemptyset(&usual);
  sigaddset(&usual, SIGPIPE);
  // A signal that the app ignores would stay ignored in the started program. This gives SIGPIPE
  // its usual effect there.
  posix_spawnattr_setsigdefault(&how, &usual);
  posix_spawnattr_setflags(&how, POSIX_SPAWN_SETSIGDEF);

  std::vector<char*> words;
  for (const std::string& word : command) words.push_back(const_cast<char*>(word.c_str()));
  words.push_back(nullptr);
  int error = posix_spawnp(&id_, words[0], &files, &how, words.data(), environ);
  posix_spawnattr_destroy(&how);
  posix_spawn_file_actions_destroy(&files);
  // Our copies of the program's ends must go: while one is open here, sending to a program that
  // has ended would not fail.
  closeEnd(toProgram[1]), closeEnd(fromProgram[1]);
  if (error) {
    log("cannot start " + command[0] + ": " + std::strerror(error));
    id_ = 0;
    close();
    return;
  }
  underWay().push_back(this);
  write();
}

Process::~Process() {
  if (isRunning()) {
    kill(id_, SIGKILL);
    // Without this wait the killed program would stay in the system's table as a zombie.
    waitpid(id_, nullptr, 0);
  }
  close();
}

void Process::close() {
  closeEnd(in_), closeEnd(out_);
  std::erase(underWay(), this);
}

void Process::write() {
  while (in_ >= 0) {
    // With everything sent, or no input at all, count is 0 and our end is closed below, which
    // tells the program that its input is over. A full socket gives EAGAIN instead, and the next
    // poll() goes on from written_.
    ssize_t count = written_ < input_.size() ? send(in_, input_.data() + written_, input_.size() - written_, MSG_NOSIGNAL | MSG_DONTWAIT) : 0;
    if (count < 0 && errno == EINTR) continue;
    if (count < 0 && errno == EAGAIN) return;
    if (count <= 0) return closeEnd(in_);  // all told, or it doesn't listen any more
    written_ += static_cast<std::size_t>(count);
  }
}

void Process::read() {
  char block[65536];
  for (;;) {
    ssize_t count = ::read(out_, block, sizeof block);
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) return;
    output.append(block, static_cast<std::size_t>(count));
  }
}

void Process::poll() {
  write();
  int status = 0;
  bool ended = waitpid(id_, &status, WNOHANG) == id_;
  read();  // after that: what it wrote last is there by now
  if (!ended) return;
  // A program that a signal ended has no exit status; -1 keeps succeeded() false for it.
  result_ = WIFEXITED(status) ? WEXITSTATUS(status) : -1;
  id_ = 0;
  close();
}

void pollProcesses() {
  std::vector<Process*> all = underWay();  // one that ends leaves the list
  for (Process* p : all) p->poll();
}
int processesUnderWay() { return static_cast<int>(underWay().size()); }

static FrameCall everyFrame(Phase::Web, pollProcesses);
static BusyCheck busy([] { return processesUnderWay() > 0; });
