// What a route's function is asked, and the words it answers with.
#pragma once
#include "app/model/api_result.h"
#include "service/records.h"

// The request makes no sense: answered with "fail" and status 400.
struct Malformed : Error {
  using Error::Error;
};

// Another device has changed the record since the caller read it: answered with "changed".
struct Changed : Error {
  using Error::Error;
};

struct Request {
  std::multimap<std::string, std::string> fields;  // form fields, then the keys of the query
  std::string body;
  std::string tail;     // what follows the route's path
  std::string version;  // the answer that a change is based on; empty: whatever there is
  std::string change;   // the change's own id, under which it is sent again when its answer was lost
  std::string host;     // under which the caller knows this service: "127.0.0.1:3977"

  const std::string& text(const std::string& field) const {
    auto found = fields.find(field);
    if (found == fields.end()) throw Malformed("no field ", field);
    return found->second;
  }
  int number(const std::string& field) const;
  template <class T>
  T json() const {
    auto value = fromJson<T>(body);
    if (!value) throw Malformed("the body cannot be read");
    return std::move(*value);
  }
};

// What tells one answer from another, as a header's value.
std::string versionOf(const std::string& answer);
// For a change, inside its transaction: `now` is what the caller would be answered now.
inline void expect(const Request& in, const std::string& now) {
  if (!in.version.empty() && in.version != versionOf(now)) throw Changed("changed meanwhile");
}

inline const std::string kSucceed = ApiResultModel::NETWORK_RESULT_SUCCEED, kAlready = ApiResultModel::NETWORK_RESULT_ALREADY,
                         kFail = ApiResultModel::NETWORK_RESULT_FAIL, kEmpty = ApiResultModel::NETWORK_RESULT_EMPTY,
                         kError = ApiResultModel::NETWORK_RESULT_ERROR;

// The envelope that some routes answer with; `payload` is JSON text.
std::string envelope(const std::string& word, const std::string& payload = "null");
