/*
 * Puts the route functions behind an HTTP server. A request is matched to a pattern, copied by
 * asked() into the service's own Request, and handed by answer() to the route, whose text or
 * exception becomes body and status. Service only holds the Server, which owns the records and the
 * listening thread. The port is bound before that thread starts, and the thread is joined before
 * the records go.
 */
#include "service/service.h"

#include <httplib.h>
#include <sys/socket.h>

#include <thread>

#include "engine/base/log.h"
#include "service/routes.h"
#include "service/seed.h"

namespace {
using Answer = std::string (*)(Records&, const Request&);

Request asked(const httplib::Request& in, std::string tail) {
  Request out;
  out.fields.insert(in.params.begin(), in.params.end());
  for (auto& [name, part] : in.files) out.fields.emplace(name, part.content);  // forms with a long value come in parts
  out.body = in.body;
  out.tail = std::move(tail);
  out.host = in.get_header_value("Host");
  out.version = in.get_header_value("If-Match");
  out.change = in.get_header_value("Change-Id");
  return out;
}

// Every request gets an answer, whatever goes wrong with it.
void answer(Records& records, Answer route, const Request& in, httplib::Response& out) {
  std::string text = kError;
  out.status = 500;
  try {
    text = route(records, in);
    out.status = 200;
    // The tag is made from the body alone. A client can send it back as If-Match, which asked()
    // passes on as the version.
    out.set_header("ETag", versionOf(text));
  } catch (const Changed&) {
    text = ApiResultModel::NETWORK_RESULT_CHANGED;
    out.status = 412;
  } catch (const Refused&) {
    text = kFail;
    out.status = 200;
  } catch (const Malformed&) {
    text = kFail;
    out.status = 400;
  } catch (const std::exception& error) {
    log(joined("service: ", error.what()));
  }
  out.set_content(text, text.starts_with('{') || text.starts_with('[') ? "application/json"
                        : text.starts_with("\x89PNG")                  ? "image/png"
                                                                       : "text/plain; charset=utf-8");
}
}  // namespace

// std::hash promises equal results only within one run of the program, so a tag means nothing to a
// later run.
std::string versionOf(const std::string& answer) { return joined('"', std::hash<std::string>()(answer), '"'); }

struct Service::Server : httplib::Server {
  explicit Server(const Files& files) : records(files.database, files.catalogue, files.questions) {
    records.tests = files.tests;
    if (!files.films.empty()) set_mount_point("/Films", files.films);
    records.pictures = files.pictures;
    // With lasting connections, idle clients would hold every thread.
    set_keep_alive_max_count(1);
    set_payload_max_length(64 << 20);
    // Not the library's choice, which lets a second service share the port and take half of the requests.
    set_socket_options([](int socket) {
      // Still allows a restart on the same port while old connections are timing out.
      int yes = 1;
      setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    new_task_queue = [] { return new httplib::ThreadPool(32); };
    // The library also calls this for the 400, 412 and 500 answers made above; the check for an
    // empty body keeps their text.
    set_error_handler([](const httplib::Request&, httplib::Response& out) {  // no such route, or not even a request
      if (out.body.empty()) out.set_content(kError, "text/plain");
    });
#define ADD_ROUTE(verb, path, function) add(#verb, path, function);
    ROUTES(ADD_ROUTE)
#undef ADD_ROUTE
  }

  // A path that ends in a slash takes the rest of the URL as its tail: "/a/" becomes "/a/(.+)",
  // and "/a/b" gives "b".
  void add(std::string_view verb, const std::string& path, Answer route) {
    bool tail = path.ends_with('/');
    auto handler = [this, route, tail](const httplib::Request& in, httplib::Response& out) {
      answer(records, route, asked(in, tail ? in.matches[1].str() : ""), out);
    };
    std::string pattern = tail ? path + "(.+)" : path;
    verb == "GET" ? Get(pattern, handler) : Post(pattern, handler);
  }

  // Port 0 takes any free one. Returns only when the server runs, because the library's stop()
  // does nothing before that and the destructor would then wait forever in join().
  int open(int port, const std::string& address) {
    int got = port ? (bind_to_port(address, port) ? port : -1) : bind_to_any_port(address);
    if (got < 0) throw Error("port ", port, " is taken");
    ::listen(svr_sock_, 512);  // the library lets only 5 clients wait at the door; a class signs in at once
    thread = std::thread([this] { listen_after_bind(); });
    while (!is_running()) std::this_thread::yield();
    return got;
  }

  // Runs before the members are destroyed, so the last handlers still find the records. Without a
  // successful open() there is no thread to join.
  ~Server() override {
    stop();
    if (thread.joinable()) thread.join();
  }

  Records records;
  std::thread thread;
};

Service::Service(const Files& files) : server_(std::make_unique<Server>(files)) {}
// Defined here because unique_ptr needs the complete Server to delete it.
Service::~Service() = default;
int Service::start(int port, const std::string& address) { return server_->open(port, address); }
// Goes straight to the records, so it needs no open port.
void Service::seedUsers(const std::string& password) { seed(server_->records, password); }
