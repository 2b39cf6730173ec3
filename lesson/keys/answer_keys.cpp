#include "lesson/keys/answer_keys.h"

#include "lesson/pieces/lively.h"

void answerKeys::open(const List<Ref<Button>>& keys) {
  for (const Ref<Button>& key : keys) {
    key->chosen = false;
    key->colour = style::white;
  }
}

List<Ref<Button>> answerKeys::tell(const Ref<Button>& tapped, const Ref<Button>& right) {
  if (tapped != right) tapped->colour = style::wrong;
  right->chosen = true;
  lively::hop(right);
  return {tapped, right};
}
