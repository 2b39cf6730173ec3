#include "sandbox/tools/formula_keys.h"

#include "engine/base/utf8.h"

COMPONENT(FormulaKeys)

void FormulaKeys::choose(const Ref<SceneObject>& box) {
  if (box == chosen_) return;
  if (chosen_) scale(chosen_).to(1).in(0.2);
  chosen_ = box;
  if (chosen_) scale(chosen_).to(1.1).in(0.2);
  for (const Ref<Image>& each : boxes) each->colour = each->objectPointer() == box.get() ? style::chosen : style::white;
}

void FormulaKeys::key(const std::string& sign) {
  if (!chosen_) return;
  std::string& text = chosen_->getInChildren<Label>()->text;
  if (sign == "Clear") return text.clear();
  auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
  bool apart = !text.empty() && !(isDigit(text.back()) && isDigit(sign[0]));  // numbers, units and signs stand apart
  text += apart ? " " + sign : sign;
  if (limit) text = utf8(characters(text).substr(0, static_cast<std::size_t>(limit)));
}
