// The envelope in which the web service wraps many of its answers, and its result words.
#pragma once
#include "engine/data/json.h"

struct ApiResultModel {
  // Result words: in the envelope, and as whole answers.
  static constexpr const char *NETWORK_RESULT_SUCCEED = "succeed", *NETWORK_RESULT_ERROR = "error", *NETWORK_RESULT_ALREADY = "already",
                              *NETWORK_RESULT_FAIL = "fail", *NETWORK_RESULT_EMPTY = "empty", *NETWORK_RESULT_UNAUTHORIZED = "unauthorized";
  // Our own service's answer to a change whose record another device has changed meanwhile.
  static constexpr const char* NETWORK_RESULT_CHANGED = "changed";
  static constexpr int API_RESULT_OK = 200, API_RESULT_ERROR = 500, API_RESULT_ALREADY = 100, API_RESULT_FAIL = 417;

  MaybeText NetworkResult = "";
  int ResultType = -1;
  MaybeText ResultData = "";  // the payload as JSON text, or "null"
  MaybeText ErrorMessage = "";
  MODEL(ApiResultModel, NetworkResult, ResultType, ResultData, ErrorMessage)
};
