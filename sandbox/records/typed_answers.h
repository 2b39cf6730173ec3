// What a child has typed, by its value: "1.80" is 1.8, "8" is eight o'clock, and 2 m 80 cm are as long as 280 cm.
// What is written like the example is right, even if it can't be read.
#pragma once
#include <string_view>

// Of an answer and the example's. The equals sign that stands before some belongs to the board.
bool isSameNumber(std::string_view own, std::string_view wanted);

// On the face of a clock, where 4:25 and 16:25 look alike. The colon may be missing.
bool isSameTime(std::string_view own, std::string_view wanted);

// "280 cm", "3 m" or "2 m 80 cm". A number without a unit counts in the last one that the example has.
bool isSameLength(std::string_view own, std::string_view wanted);
// For a question that asks for the unit, too.
bool isSameInUnits(std::string_view own, std::string_view wanted);
