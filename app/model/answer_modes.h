// How answers are given in tests and lessons; records hold these numbers.
#pragma once

// A user's answer mode: answers typed or drawn for a teacher to mark, or chosen and graded at once.
enum class UserAnswerModeEnum { Extended = 1, Multiple = 2 };
// How one recorded answer was given. Lesson stages count as typed.
enum class AnswerModeEnum { Keyboard = 1, Drawing = 2 };
// The answer form of one question.
enum class AnswerMode2Enum { WriteEquation = 0, MultipleChoice = 1 };
