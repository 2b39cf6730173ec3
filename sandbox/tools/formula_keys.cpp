#include "sandbox/tools/formula_keys.h"

#include "engine/base/utf8.h"
#include "lesson/pieces/lively.h"

COMPONENT(FormulaKeys)

void FormulaKeys::choose(const Ref<SceneObject>& box) {
  if (box == chosen_) return;
  if (chosen_) scale(chosen_).to(1).in(0.2);
  chosen_ = box;
  if (chosen_) scale(chosen_).to(1.1).in(0.2);
  for (const Ref<Image>& each : boxes) each->colour = each->objectPointer() == box.get() ? style::chosen : style::white;
}

void FormulaKeys::invite() {
  for (const Ref<Image>& box : boxes)
    if (box->isShown()) lively::breathe(box);
}

void FormulaKeys::key(const std::string& sign) {
  if (!chosen_) return invite();
  Ref<Label> words = chosen_->getInChildren<Label>();
  const std::string before = words->text;
  if (sign == "Clear") return words->text.clear();
  auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
  bool apart = !before.empty() && !(isDigit(before.back()) && isDigit(sign[0]));  // numbers, units and signs stand apart
  words->text += apart ? " " + sign : sign;
  std::ptrdiff_t signs = std::ranges::count_if(characters(words->text), [](char32_t c) { return c != ' '; });
  if ((limit && signs > limit) || !words->fits()) words->text = before;
}
