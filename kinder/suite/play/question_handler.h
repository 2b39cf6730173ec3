// The suite's questions as scene files write them: whole numbers joined by full stops, "3.10.2".
#pragma once
#include "engine/base/numbers.h"
#include "engine/scene/component.h"

struct BrimoParseUtil {
  static int ParseStringToInt(std::string_view text, int defaultValue = 0) { return toInt(text, defaultValue); }
};

class QuestionHandler : public Component {
 public:
  List<std::string> current_string;  // the parts of the question that was split last
  List<int> q;                       // the same as numbers, 0 for what is none

  void Split(const List<std::string>& mode, int index);
};
