// What the app keeps on this device between runs: texts and whole numbers by key, in one file of the data folder.
// Every change is on the disk when its call returns; one that finds no room there is reported, and the caller goes on.
#pragma once
#include <string>

#include "engine/base/list.h"

struct Settings {
  static void save(const std::string& key, const std::string& text);
  static void save(const std::string& key, int number);
  // What is stored, or `otherwise` when there is nothing of that kind.
  static std::string text(const std::string& key, const std::string& otherwise = "");
  static int number(const std::string& key, int otherwise = 0);
  static bool has(const std::string& key);
  static void remove(const std::string& key);
  static void removeAll();

  // Checked values carry a seal made with the app's keys; one that was changed from outside reads as `otherwise`.
  static void saveChecked(const std::string& key, const std::string& text);
  static void saveChecked(const std::string& key, int number);
  static std::string checkedText(const std::string& key, const std::string& otherwise = "");
  static int checkedNumber(const std::string& key, int otherwise = 0);

  // Before the first checked value is read or written. Without keys nothing passes the check.
  static void useKeys(const List<std::string>& keys);
  // The keys of this installation: the option "settings-key", else a random one made at first use, which only this user can read.
  static List<std::string> installationKeys();
};
