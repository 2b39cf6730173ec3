// A text as a teacher would say it: signs, numbers and units become words, for voices drop or misread them.
#pragma once
#include <string>
#include <string_view>

// "3 + 5 = 8" is "삼 더하기 오는 팔" in "ko" and "3 plus 5 equals 8" in "en"; rich-text tags go. Other languages keep their signs.
std::string spokenText(std::string_view text, std::string_view language);

// 잡아 as it sounds: 자바. The Korean voice speaks a closing consonant hard where a vowel follows it.
std::string koreanAsItSounds(std::string_view text);

// Korean has two rows of numbers: counted things take the one, all else the other.
std::string koreanNumber(std::string_view digits);  // "35" 삼십오, "2.5" 이점오
std::string koreanCount(int count);                 // before a thing: 세 (개), 스무 (명); for 1 to 99
