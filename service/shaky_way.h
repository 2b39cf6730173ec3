// For tests: a way to the service on which one request gets lost, or its answer. It stands between the app and a ServiceBehindTest.
#pragma once
#include <atomic>

#include "engine/base/options.h"
#include "engine/web/test_server.h"

class ShakyWay {
 public:
  enum Loss { Request, Answer };
  // The request of this number is lost, counted from 0, and so many in a row; none with -1.
  explicit ShakyWay(int lost = -1, Loss what = Request, int inARow = 1)
      : service_(option("server")), lost_(lost), inARow_(inARow), what_(what), way_([this](const httplib::Request& asked, httplib::Response& reply) {
          pass(asked, reply);
        }) {
    setOption("server", way_.url());
  }
  ~ShakyWay() { setOption("server", service_); }

  int count() const { return count_; }
  std::atomic<bool> cut = false;                        // nothing passes
  std::atomic<bool> plain = false;                      // the service seems to know neither versions nor changes: an update stores what it brings
  std::atomic<int> delay = 0;                           // milliseconds that each request takes
  std::function<void(const std::string& path)> before;  // what happens elsewhere just before a request arrives; set it while none is under way

 private:
  void pass(const httplib::Request& asked, httplib::Response& reply) {
    std::this_thread::sleep_for(std::chrono::milliseconds(delay));
    int number = count_++;
    bool loses = (lost_ >= 0 && number >= lost_ && number < lost_ + inARow_) || cut;
    if (!loses || (what_ == Answer && !cut)) {
      if (before) before(asked.path);
      httplib::Client service(service_);
      httplib::Headers headers;
      for (const char* header : {"If-Match", "Change-Id"})
        if (asked.has_header(header) && !plain) headers.emplace(header, asked.get_header_value(header));
      auto answer = asked.method == "GET" ? service.Get(asked.target) : service.Post(asked.target, headers, asked.body, asked.get_header_value("Content-Type"));
      if (answer && !loses) {
        reply.status = answer->status;
        if (!plain) reply.set_header("ETag", answer->get_header_value("ETag"));
        reply.set_content(answer->body, "text/plain");
        return;
      }
    }
    // Breaks off in the middle of the answer.
    reply.set_content_provider(100, "text/plain", [](std::size_t, std::size_t, httplib::DataSink&) { return false; });
  }

  std::string service_;
  std::atomic<int> count_ = 0;
  const int lost_, inARow_;
  const Loss what_;
  TestServer way_;
};
