#include "engine/base/options.h"

#include <cstdlib>
#include <map>

static std::map<std::string, std::string>& given() {
  static std::map<std::string, std::string> all;
  return all;
}

void setOption(const std::string& name, const std::string& value) { given()[name] = value; }

std::string option(const std::string& name) {
  if (auto found = given().find(name); found != given().end()) return found->second;
  std::string variable = "STARLAND_";
  for (char c : name) variable += c == '-' ? '_' : char(c >= 'a' && c <= 'z' ? c - 32 : c);
  const char* value = std::getenv(variable.c_str());
  return value ? value : "";
}
