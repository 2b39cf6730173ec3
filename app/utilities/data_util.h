// Lists in random order, and the like. All chance comes from the app's one source.
#pragma once
#include "engine/base/random.h"

struct DataUtil {
  template <class T>
  static void ShuffleList(List<T>& list) {
    chance().shuffle(list);
  }
  static void ShuffleArray(List<int>& array) { chance().shuffle(array); }
  static int GetMinValueFromArray(const List<int>& array) {
    if (array.empty()) throw Error("the smallest of no numbers");
    return *std::min_element(array.begin(), array.end());
  }
  static List<int>& BubbleSort(List<int>& array) {
    std::sort(array.begin(), array.end());
    return array;
  }
};
