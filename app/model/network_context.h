// What requests to the web service take from the app's state; GameManager keeps it up to date.
#pragma once
#include <string>

struct NetworkContext {
  bool localTest = false;     // the test server on this machine
  bool kindergarten = false;  // the edition
  std::string languageCode = "en";
};
inline NetworkContext networkContext;
