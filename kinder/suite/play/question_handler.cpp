#include "kinder/suite/play/question_handler.h"

#include "app/utilities/string_util.h"

COMPONENT(QuestionHandler)

void QuestionHandler::Split(const List<std::string>& mode, int index) {
  current_string.clear();
  q.clear();
  const std::string& question = mode[static_cast<std::size_t>(index)];
  if (question.empty()) return;
  current_string = StringUtil::SplitString(question);
  for (const std::string& part : current_string) q.push_back(BrimoParseUtil::ParseStringToInt(part));
}
