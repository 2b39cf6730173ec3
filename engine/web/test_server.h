// A web server inside the test process: says what the test wants and keeps what it was asked.
#pragma once
#include <httplib.h>

#include <thread>

#include "engine/web/http.h"

class TestServer {
 public:
  // Runs on a thread of the server.
  using Answer = std::function<void(const httplib::Request&, httplib::Response&)>;

  explicit TestServer(Answer answer) : answer(std::move(answer)) {
    auto handler = [this](const httplib::Request& asked, httplib::Response& reply) {
      {
        std::lock_guard lock(mutex);
        last = asked;
      }
      this->answer(asked, reply);
    };
    server.Get(".*", handler);
    server.Post(".*", handler);
    server.set_keep_alive_max_count(1);  // else stopping waits for idle connections
    port = server.bind_to_any_port("127.0.0.1");
    thread = std::thread([this] { server.listen_after_bind(); });
  }
  ~TestServer() {
    while (!server.is_running()) std::this_thread::yield();
    server.stop();
    thread.join();
  }

  std::string url() const { return "http://127.0.0.1:" + std::to_string(port); }

  httplib::Request last;  // read it when the answer has come

 private:
  Answer answer;
  std::mutex mutex;
  httplib::Server server;
  std::thread thread;
  int port = 0;
};
