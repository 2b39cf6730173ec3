/*
 * Reads whole numbers from a request's fields and wraps answers in the envelope that some routes
 * use.
 */
#include "service/request.h"

#include <charconv>

int Request::number(const std::string& field) const {
  const std::string& digits = text(field);
  int value = 0;
  auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
  // The number must fill the field: "", "12a", " 12" and "+12" fail, and so does 3000000000, too
  // large for an int.
  if (error != std::errc() || end != digits.data() + digits.size()) throw Malformed("no number in field ", field);
  return value;
}

std::string envelope(const std::string& word, const std::string& payload) {
  ApiResultModel result;
  result.NetworkResult = word;
  // Words other than these two count as a failure.
  result.ResultType = word == kSucceed   ? ApiResultModel::API_RESULT_OK
                      : word == kAlready ? ApiResultModel::API_RESULT_ALREADY
                                         : ApiResultModel::API_RESULT_FAIL;
  result.ResultData = payload;
  return toJson(result);
}
