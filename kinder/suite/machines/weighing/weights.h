// What the things of the weighing games weigh.
#pragma once
#include <string_view>

namespace weighing {
// On the balance: there are fourteen things, two of each weight but for three of 1 kg and one of 7.
constexpr int kThings = 14;
constexpr int weightOf(int thing) { return thing == 1 ? 1 : thing / 2; }

// On the scale, how far a thing turns the dial, in degrees. Scissors turn it more than three times.
struct Item {
  std::string_view name;
  int degrees;
};
constexpr Item kItems[] = {{"item_apple", 100}, {"item_bag", 250},  {"item_board", 300}, {"item_book", 120},    {"item_brushes", 80},
                           {"item_pen", 50},    {"item_cube", 150}, {"item_ruler", 70},  {"item_scisor", 1100}, {"item_pencil", 40}};
constexpr int degreesOf(std::string_view name) {
  for (const Item& item : kItems)
    if (item.name == name) return item.degrees;
  return 0;
}
}  // namespace weighing
