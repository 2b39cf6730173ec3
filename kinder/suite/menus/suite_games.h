// The suite's own list of games. Its menus, and what they store, call them by their numbers in it.
#pragma once

struct SuiteGame {
  const char *scene, *title;  // the title is a phrase
};
const SuiteGame* suiteGame(int number);  // none for a number that is not in the list
