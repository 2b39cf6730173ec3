// What differs from one installation to another and has no place in the code: addresses, keys, ids.
#pragma once
#include <string>

// Given on the command line, or in the environment: option("server") is STARLAND_SERVER there. Empty when not set.
std::string option(const std::string& name);
void setOption(const std::string& name, const std::string& value);
