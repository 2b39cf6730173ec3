// Requests against a server that behaves badly: one answer each, in a later frame, on the main thread.
#include <gtest/gtest.h>

#include <condition_variable>

#include "engine/base/log.h"
#include "engine/web/test_server.h"

// Checks fetch() against a local TestServer and against addresses that can't be reached or used.
// Most cases go through ask(), which sends one request, drives it to its end with finishRequests()
// and hands back the reply, checking on the way that the handler ran once, on the calling thread
// and not within fetch() itself. It expects nothing else to be under way. What the server received
// is read from `last` after the reply has come.
static HttpReply ask(HttpRequest request) {
  std::optional<HttpReply> heard;
  fetch(std::move(request), [&, here = std::this_thread::get_id()](const HttpReply& reply) {
    EXPECT_FALSE(heard) << "answered twice";
    EXPECT_EQ(std::this_thread::get_id(), here);
    heard = reply;
  });
  EXPECT_FALSE(heard) << "answered in the same frame";
  EXPECT_EQ(requestsUnderWay(), 1);
  finishRequests();
  EXPECT_TRUE(heard);
  return heard.value_or(HttpReply());
}

TEST(Http, tellsStatusAndBodyApartFromNoAnswer) {
  TestServer server([](auto& asked, auto& reply) {
    if (asked.path == "/500") reply.status = 500;
    if (asked.path == "/file") reply.set_redirect("file:///etc/hostname");
    if (asked.path == "/moved") reply.set_redirect("/here");
    // "/cut" promises 9999 bytes, writes 5 and then gives up, so a status of 200 comes with a
    // transfer that fails and a body that is cleared.
    if (asked.path != "/cut")
      reply.set_content("text of " + asked.path, "text/plain");
    else
      reply.set_content_provider(9999, "text/plain", [](auto at, auto, auto& sink) { return at == 0 && sink.write("begin", 5); });
  });
  struct {
    std::string url;
    bool arrived;
    int status;
    const char* body;
  } cases[] = {
      {server.url() + "/a", true, 200, "text of /a"},
      {server.url() + "/500", true, 500, "text of /500"},
      {server.url() + "/moved", true, 200, "text of /here"},
      {server.url() + "/한글 x%20y", true, 200, "text of /한글 x y"},
      {server.url() + "/cut", false, 200, ""},
      {server.url() + "/file", false, 302, ""},
      {"http://127.0.0.1:1/refused", false, 0, ""},
      {"file:///etc/hostname", false, 0, ""},
      {"no address", false, 0, ""},
      {"", false, 0, ""},
  };
  for (auto& c : cases) {
    HttpReply reply = ask({.url = c.url});
    EXPECT_EQ(reply.arrived, c.arrived) << c.url << reply.error;
    EXPECT_EQ(reply.status, c.status) << c.url;
    EXPECT_EQ(reply.body, c.body) << c.url;
    EXPECT_EQ(reply.error.empty(), c.arrived) << c.url;
  }
  // "text of /a" has 10 bytes, more than the 5 allowed.
  EXPECT_FALSE(ask({.url = server.url() + "/a", .largest = 5}).arrived);
}

TEST(Http, givesUpOnALateAnswer) {
  std::mutex mutex;
  std::condition_variable released;
  bool over = false;
  // Declared after the mutex, the condition and the flag, so the server is stopped before the
  // things its handler uses are destroyed.
  TestServer server([&](auto&, auto&) {
    std::unique_lock lock(mutex);
    released.wait(lock, [&] { return over; });
  });
  HttpReply reply = ask({.url = server.url(), .timeout = 0.02});
  EXPECT_FALSE(reply.arrived);
  EXPECT_EQ(reply.error, "no answer in time");
  // The handler must be let go before the server's destructor waits for its thread. This lock is
  // destroyed before the server, so the handler can take the mutex and return.
  std::lock_guard lock(mutex);
  over = true;
  released.notify_all();
}

TEST(Http, formsChangeTheirKindWithTheLongestValue) {
  TestServer server([](auto&, auto& reply) { reply.set_content("", "text/plain"); });
  auto ending = [](const char* letter, int count) {
    std::string text;
    while (count--) text += letter;
    return text;
  };
  // 256 letters of one unit each are just not too long, although they take 768 bytes.
  ask({.url = server.url(), .post = true, .form = {{"b", "1 & 2=3+ü"}, {"a", ""}, {"long", ending("가", 256)}}});
  EXPECT_EQ(server.last.get_header_value("Content-Type"), "application/x-www-form-urlencoded");
  EXPECT_TRUE(server.last.body.starts_with("b=1%20%26%202%3D3%2B%C3%BC&a=&long=%EA%B0%80")) << server.last.body.substr(0, 80);
  // 129 letters of two units each make 258, so the form goes out as multipart.
  ask({.url = server.url(), .post = true, .form = {{"b", "1 & 2"}, {"long", ending("😀", 129)}}});
  EXPECT_TRUE(server.last.is_multipart_form_data());
  EXPECT_EQ(server.last.get_file_value("b").content, "1 & 2");
  EXPECT_EQ(server.last.get_file_value("long").content, ending("😀", 129));
  // The given header replaces the form type that curl would otherwise name for a POST.
  ask({.url = server.url(), .post = true, .body = ending("x", 2'000'000), .headers = {"Content-Type: application/json"}});
  EXPECT_EQ(server.last.get_header_value("Content-Type"), "application/json");
  EXPECT_EQ(server.last.body.size(), 2'000'000u);
}

TEST(Http, aFailingHandlerStopsNobodyElse) {
  TestServer server([](auto&, auto& reply) { reply.set_content("", "text/plain"); });
  int reported = 0, answered = 0;
  // Holds a reference to a local counter, hence the reset below before the test ends.
  onError = [&](auto&) { ++reported; };
  for (int i = 0; i < 40; ++i)
    fetch({.url = server.url()}, [&, i](const HttpReply& reply) {
      answered += reply.arrived;
      // This request joins while the replies of a frame are being handed out; finishRequests()
      // goes on until it is answered too.
      if (i == 3) fetch({.url = server.url()}, [&](const HttpReply& next) { answered += next.arrived; });  // from within an answer
      if (i == 5) throw Error("on purpose");
    });
  finishRequests();
  onError = {};
  // 40 and the one from within an answer; the fifth counts itself before it throws.
  EXPECT_EQ(answered, 41);
  EXPECT_EQ(reported, 1);
}
