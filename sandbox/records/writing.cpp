#include "sandbox/records/writing.h"

namespace {
bool isNumber(const std::string& text) { return !text.empty() && text[0] >= '0' && text[0] <= '9'; }

std::string signOf(const MaybeText& kind) {
  static const List<std::string> signs{"Plus", "Minus", "Multiply", "Divide", "Equal", "Less", "Greater"};
  return signs.has(kind) ? kind : "";
}
}  // namespace

std::string Writing::on(const VMSB::Obj& piece) {
  if (auto* square = dynamic_cast<const VMSB::ObjNS*>(&piece)) return std::to_string(square->Number);
  if (auto* card = dynamic_cast<const VMSB::ObjDC*>(&piece)) {
    if (card->PrefabType == "Sign") return signOf(card->SignType);
    if (card->IsHided) return "";
    return card->Zero3 ? "000" : card->Zero4 ? "0000" : std::to_string(card->Number);
  }
  if (auto* rod = dynamic_cast<const VMSB::ObjNR*>(&piece)) return rod->PrefabType == "Sign" ? signOf(rod->SignType) : "";
  bool takesSigns = dynamic_cast<const VMSB::ObjCS*>(&piece) || dynamic_cast<const VMSB::ObjCu*>(&piece) || dynamic_cast<const VMSB::ObjDo*>(&piece);
  return takesSigns ? signOf(piece.PrefabType) : "";
}

Writing::Writing(const VMSB::Pieces& board) {
  for (const VMSB::Piece& piece : board)
    if (std::string text = on(*piece); !text.empty()) texts_[{piece->GridX, piece->GridY}] = text;

  for (auto first = texts_.begin(); first != texts_.end(); ++first) {
    auto [row, column] = first->first;
    for (auto next = std::next(first); isNumber(first->second) && next != texts_.end() && isNumber(next->second); next = texts_.erase(next)) {
      if (next->first != std::array{row, ++column}) break;
      first->second += next->second;
    }
  }
}

bool Writing::holds(const Writing& other) const {
  return std::ranges::all_of(other.texts_, [this](const auto& text) {
    auto own = texts_.find(text.first);
    return own != texts_.end() && own->second == text.second;
  });
}
