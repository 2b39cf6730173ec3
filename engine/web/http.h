// Requests over HTTP. The answer comes to a function on the main thread, in a later frame, exactly once, whatever happened.
#pragma once
#include <functional>
#include <string>
#include <utility>

#include "engine/base/list.h"

struct HttpRequest {
  std::string url;  // http or https only, after redirects too; letters that an address cannot hold are encoded
  bool post = false;
  List<std::pair<std::string, std::string>> form;  // sent in this order
  std::string body;                                // sent as it stands, when there is no form
  List<std::string> headers;                       // "Content-Type: application/json"
  double timeout = 10;                             // seconds for the answer, once connected; connecting may take 20
  std::size_t largest = 64 << 20;                  // bytes; a longer answer counts as none
};

struct HttpReply {
  bool arrived = false;  // false: refused, timed out, too long …; `error` says why
  int status = 0;
  std::string body;
  std::string version;  // of what was answered, with its quotes, where the server tells one: its ETag
  std::string error;

  bool good() const { return arrived && ((status >= 200 && status < 300) || status == 304); }
};

void fetch(HttpRequest request, std::function<void(const HttpReply&)> done);

// For one part of an address: "a/b+c" as a path segment or as a value behind "?".
std::string urlEncoded(const std::string& text);

// The engine calls this once a frame.
void updateWeb();
int requestsUnderWay();
// Waits for what is still on its way, at most so long: a child's last results must arrive although the app is being closed.
void finishRequests(double seconds = 60);
