// What a route's function is asked, and the words it answers with.
#pragma once
#include "app/model/api_result.h"
#include "service/records.h"

// The request makes no sense: answered with "fail" and status 400.
struct Malformed : Error {
  using Error::Error;
};

struct Request {
  std::multimap<std::string, std::string> fields;  // form fields, then the keys of the query
  std::string body;
  std::string tail;  // what follows the route's path
  std::string host;  // under which the caller knows this service: "127.0.0.1:3977"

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

inline const std::string kSucceed = ApiResultModel::NETWORK_RESULT_SUCCEED, kAlready = ApiResultModel::NETWORK_RESULT_ALREADY,
                         kFail = ApiResultModel::NETWORK_RESULT_FAIL, kEmpty = ApiResultModel::NETWORK_RESULT_EMPTY,
                         kError = ApiResultModel::NETWORK_RESULT_ERROR;

// The envelope that some routes answer with; `payload` is JSON text.
std::string envelope(const std::string& word, const std::string& payload = "null");
