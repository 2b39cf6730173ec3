// Another program at work for us while the app goes on: speech, video.
//
//   Process speaker({"espeak-ng", "--stdin", "--stdout"}, text);
//   co_await until([&] { return !speaker.isRunning(); });
//   if (speaker.succeeded()) use(speaker.output);
#pragma once
#include <string>
#include <vector>

class Process {
 public:
  // The program's name and its arguments, one by one: no shell ever reads them. `input` goes to its standard input.
  explicit Process(const std::vector<std::string>& command, std::string input = "");
  ~Process();  // ends the program if it still runs
  Process(const Process&) = delete;
  Process& operator=(const Process&) = delete;

  std::string output;  // what it has written so far; grows once a frame

  bool isRunning() const { return id_ != 0; }
  // Ended by itself and content. A program that could not be started has not.
  bool succeeded() const { return !isRunning() && result_ == 0; }

 private:
  friend void pollProcesses();
  void poll();
  void write();
  void read();
  void close();

  std::string input_;
  std::size_t written_ = 0;
  int id_ = 0, result_ = -1;
  int in_ = -1, out_ = -1;
};

// Moves input and output of all and notices which have ended; the frame does it, never waiting.
void pollProcesses();
int processesUnderWay();
