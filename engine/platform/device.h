// What this device says about itself.
#pragma once
#include <string>

struct DeviceFacts {
  std::string model;     // "ThinkPad X230"
  std::string name;      // as its owner named it
  std::string type;      // "Desktop", "Handheld" or "Unknown"
  std::string uniqueId;  // the same at each start, of no use to other programs
  std::string system;    // the operating system with its version
};
DeviceFacts deviceFacts();

// The name of the language that this device speaks to its user: "Korean", "English", "German"…
std::string deviceLanguage();
