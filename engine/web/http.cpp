// Requests run inside libcurl, which gets its turn once a frame: no thread of ours.
#include "engine/web/http.h"

#include <curl/curl.h>

#include <chrono>
#include <map>
#include <memory>

#include "engine/scene/world.h"

using Clock = std::chrono::steady_clock;

namespace {
// What one transfer needs until its handler has run. curl keeps raw pointers to this object for
// its callbacks and into `sent` for the body, so it stays at one heap address and must outlive its
// easy handle.
struct Request {
  HttpRequest asked;
  std::function<void(const HttpReply&)> done;
  HttpReply reply;
  std::string sent;  // curl reads the body from here
  curl_slist* headers = nullptr;
  curl_mime* parts = nullptr;
  Clock::time_point connected{};

  ~Request() {
    curl_slist_free_all(headers);
    curl_mime_free(parts);
  }
};

// Owns the multi handle and, keyed by easy handle, each request from fetch() until end() takes it
// out.
struct Web {
  static inline bool isAwake = false;  // the library takes its time to wake up: until somebody asks for something, it sleeps
  CURLM* multi;
  std::map<CURL*, std::unique_ptr<Request>> underWay;

  Web() {
    // requestsUnderWay() reads this flag before it calls web(), so asking each frame whether there
    // is work does not itself start the library.
    isAwake = true;
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi = curl_multi_init();
    // A screen may ask for every chapter at once; small servers drop what comes in such a burst, and a second is lost.
    curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, 6L);
  }
  // Takes a request out; nobody hears of it unless the caller tells.
  std::unique_ptr<Request> end(CURL* handle) {
    // The handle must be in the map: extracting an unknown one gives an empty node, which has no
    // mapped().
    std::unique_ptr<Request> request = std::move(underWay.extract(handle).mapped());
    // The handle leaves the multi before it is destroyed. The request lives on in the caller's
    // hands, so its headers and parts are freed only after the handle that used them.
    curl_multi_remove_handle(multi, handle);
    curl_easy_cleanup(handle);
    return request;
  }
  // Handlers of requests still under way are dropped here without being called.
  ~Web() {
    while (!underWay.empty()) end(underWay.begin()->first);
    curl_multi_cleanup(multi);
  }
};
}  // namespace

static Web& web() {
  static Web one;
  return one;
}

static std::size_t receive(char* bytes, std::size_t, std::size_t count, void* to) {
  auto* request = static_cast<Request*>(to);
  // curl takes any count other than the one it passed as a write error. With `largest` 5, a first
  // piece of 10 bytes returns 0 and the reply ends up as not arrived.
  if (request->reply.body.size() + count > request->asked.largest) return 0;  // ends the request
  request->reply.body.append(bytes, count);
  return count;
}

static std::size_t hear(char* bytes, std::size_t, std::size_t count, void* to) {
  // curl passes one header line at a time without a closing zero, so its length has to come from
  // `count`.
  std::string_view line(bytes, count);
  auto begin = line.find('"'), end = line.rfind('"');
  // Case does not matter. `ETag: "abc"` has its quotes at 6 and 10, which gives the five
  // characters "abc" with quotes; `ETag: W/"abc"` differs at the seventh character and leaves the
  // version empty.
  if (curl_strnequal(bytes, "ETag: \"", std::min<std::size_t>(count, 7)) && end > begin)  // one in other words promises too little
    static_cast<Request*>(to)->reply.version = line.substr(begin, end + 1 - begin);
  return count;
}

// Its length as phones and browsers count it: in units of 16 bits.
static int units(const std::string& text) {
  int count = 0;
  // Continuation bytes of UTF-8 count nothing, a leading byte counts one, and one from 0xF0 on
  // counts two, as such a letter takes a surrogate pair: "가" is 1, "😀" is 2.
  for (unsigned char c : text) count += (c & 0xC0) != 0x80 ? 1 + (c >= 0xF0) : 0;
  return count;
}

std::string urlEncoded(const std::string& text) {
  // "&", "=" and "+" are escaped too, so a value cannot break up the form around it; a space
  // becomes %20.
  char* encoded = curl_easy_escape(nullptr, text.c_str(), static_cast<int>(text.size()));
  std::string out = encoded ? encoded : "";
  curl_free(encoded);
  return out;
}

static std::string wholeUrlEncoded(const std::string& url) {
  std::string out = url;
  CURLU* parts = curl_url();
  char* encoded = nullptr;
  // Escapes already there stay as they are: "/한글 x%20y" gets its letters and its space encoded,
  // but not its "%" again. An address that can't be parsed is returned unchanged, and the transfer
  // then fails with curl's own error.
  if (curl_url_set(parts, CURLUPART_URL, url.c_str(), CURLU_URLENCODE) == CURLUE_OK && curl_url_get(parts, CURLUPART_URL, &encoded, 0) == CURLUE_OK)
    out = encoded;
  curl_free(encoded);
  curl_url_cleanup(parts);
  return out;
}

static void putBody(CURL* handle, Request& request) {
  auto& form = request.asked.form;
  // One long value turns the whole form into multipart; names don't count. 256 times "가" is still
  // 256 units and stays urlencoded, 129 times "😀" is 258 and does not.
  bool longValue = std::any_of(form.begin(), form.end(), [](auto& field) { return units(field.second) > 256; });
  if (longValue) {
    request.parts = curl_mime_init(handle);
    for (auto& [name, value] : form) {
      curl_mimepart* part = curl_mime_addpart(request.parts);
      curl_mime_name(part, name.c_str());
      curl_mime_data(part, value.data(), value.size());
    }
    curl_easy_setopt(handle, CURLOPT_MIMEPOST, request.parts);
    return;
  }
  for (auto& [name, value] : form) request.sent += (request.sent.empty() ? "" : "&") + urlEncoded(name) + "=" + urlEncoded(value);
  // `sent` is still empty here, as there were no fields to append; a form therefore wins over a
  // body.
  if (form.empty()) request.sent = std::move(request.asked.body);
  curl_easy_setopt(handle, CURLOPT_POST, 1L);
  // curl does not copy these bytes, so `sent` must not change from here until the handle is gone.
  curl_easy_setopt(handle, CURLOPT_POSTFIELDS, request.sent.data());
  // With the size given, curl does not look for a closing zero, so the body may contain zero
  // bytes.
  curl_easy_setopt(handle, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.sent.size()));
}

void fetch(HttpRequest asked, std::function<void(const HttpReply&)> done) {
  // This comes before the first easy handle, because the constructor behind it runs
  // curl_global_init.
  Web& web = ::web();
  CURL* handle = curl_easy_init();
  if (!handle) throw Error("no more requests can be made");
  auto owned = std::make_unique<Request>();
  Request& request = *owned;
  request.asked = std::move(asked);
  request.done = std::move(done);

  // The temporary string may go at once, since curl copies string options; the header list and the
  // body below are not copied.
  curl_easy_setopt(handle, CURLOPT_URL, wholeUrlEncoded(request.asked.url).c_str());
  curl_easy_setopt(handle, CURLOPT_PROTOCOLS_STR, "http,https");
  // A redirect to another scheme, such as file:, ends the request with an error, while the status
  // of the redirect itself, say 302, is still reported.
  curl_easy_setopt(handle, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  curl_easy_setopt(handle, CURLOPT_FOLLOWLOCATION, 1L);
  curl_easy_setopt(handle, CURLOPT_MAXREDIRS, 5L);
  curl_easy_setopt(handle, CURLOPT_NOSIGNAL, 1L);
  curl_easy_setopt(handle, CURLOPT_CONNECTTIMEOUT, 20L);
  curl_easy_setopt(handle, CURLOPT_WRITEFUNCTION, receive);
  curl_easy_setopt(handle, CURLOPT_WRITEDATA, &request);
  curl_easy_setopt(handle, CURLOPT_HEADERFUNCTION, hear);
  curl_easy_setopt(handle, CURLOPT_HEADERDATA, &request);
  if (request.asked.post) putBody(handle, request);
  for (auto& header : request.asked.headers) request.headers = curl_slist_append(request.headers, header.c_str());
  // Else curl waits a second before it sends a long body, for a go-ahead that small servers never give.
  request.headers = curl_slist_append(request.headers, "Expect:");
  curl_easy_setopt(handle, CURLOPT_HTTPHEADER, request.headers);

  // Moving the pointer leaves the Request where it is, so the addresses given to curl above stay
  // valid.
  web.underWay[handle] = std::move(owned);
  curl_multi_add_handle(web.multi, handle);
}

// The time for the answer counts from the moment the connection stands, which curl has no option for.
static bool isLate(CURL* handle, Request& request) {
  // The zero time point means that no frame has yet seen the connection stand. Until then only
  // curl's limit on connecting applies, not `timeout`.
  if (request.connected == Clock::time_point()) {
    curl_off_t connected = 0;
    curl_easy_getinfo(handle, CURLINFO_PRETRANSFER_TIME_T, &connected);
    if (connected > 0) request.connected = Clock::now();
    return false;
  }
  // The limit covers the whole answer, body included: with a timeout of 10 and a connection first
  // seen after 3 seconds, a request still under way after 13 is late.
  return Clock::now() - request.connected > std::chrono::duration<double>(request.asked.timeout);
}

void updateWeb() {
  if (!requestsUnderWay()) return;
  int running, left;
  // receive() and hear() are called from within this, on the calling thread.
  curl_multi_perform(web().multi, &running);
  std::vector<std::unique_ptr<Request>> ended;
  while (CURLMsg* message = curl_multi_info_read(web().multi, &left)) {
    if (message->msg != CURLMSG_DONE) continue;
    // Handle, result and status are read before end(), because removing the handle invalidates the
    // message and the cleanup destroys the handle.
    CURL* handle = message->easy_handle;
    CURLcode code = message->data.result;
    long status = 0;
    curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
    ended.push_back(web().end(handle));
    HttpReply& reply = ended.back()->reply;
    // A 500 has arrived as well; only a failed transfer has not.
    reply.arrived = code == CURLE_OK;
    reply.status = static_cast<int>(status);
    if (!reply.arrived) reply.error = curl_easy_strerror(code);
  }
  // Gathered first, because end() erases from the map that this loop walks through.
  std::vector<CURL*> late;
  for (auto& [handle, request] : web().underWay)
    if (isLate(handle, *request)) late.push_back(handle);
  for (CURL* handle : late) {
    ended.push_back(web().end(handle));
    ended.back()->reply.error = "no answer in time";
  }

  // Handlers run last, when the map is no longer being walked, so one of them may call fetch().
  for (auto& request : ended) {
    // Drops what came before the transfer broke off, so that no handler takes part of a body for
    // the whole.
    if (!request->reply.arrived) request->reply.body.clear();
    // Caught for each request, so that the remaining handlers still get their replies.
    try {
      if (request->done) request->done(request->reply);
    } catch (const std::exception& e) {
      reportError(std::string("an answer's handler: ") + e.what());
    }
  }
}

int requestsUnderWay() { return Web::isAwake ? static_cast<int>(web().underWay.size()) : 0; }

void finishRequests(double seconds) {
  auto end = Clock::now() + std::chrono::duration<double>(seconds);
  // Polling sleeps up to 10 ms until a socket stirs instead of spinning. Requests made by handlers
  // meanwhile are waited for too, but nothing beyond the deadline; what is left then stays under
  // way.
  for (updateWeb(); requestsUnderWay() && Clock::now() < end; updateWeb()) curl_multi_poll(web().multi, nullptr, 0, 10, nullptr);
}

static FrameCall everyFrame(Phase::Web, updateWeb);
static BusyCheck busy([] { return requestsUnderWay() > 0; });
