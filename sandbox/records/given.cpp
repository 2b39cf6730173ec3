#include "sandbox/records/given.h"

namespace {
// The side of a band lies at two places, and in a tower only the lowest piece has one: the others go by their names.
bool liesThere(const VMSB::Obj& given, const VMSB::Obj& piece) {
  auto *its = dynamic_cast<const VMSB::Standing*>(&given), *own = dynamic_cast<const VMSB::Standing*>(&piece);
  if (its && own && its->GridX < 0) return its->Name == own->Name;
  auto* side = dynamic_cast<const VMSB::ObjMb*>(&given);
  return side && side->isSide() ? given.IsSame(piece) : given.GridX == piece.GridX && given.GridY == piece.GridY;
}
bool areAlike(const VMSB::Obj& a, const VMSB::Obj& b) { return a.IsSame(b) && b.IsSame(a); }
}  // namespace

VMSB::Piece Given::recordOf(const VMSB::Obj& piece) const {
  auto found = std::ranges::find_if(pieces_, [&](const VMSB::Piece& given) {
    return given->typeName() == piece.typeName() && given->PrefabType == piece.PrefabType && liesThere(*given, piece);
  });
  return found == pieces_.end() ? nullptr : *found;
}

VMSB::Pieces Given::answerIn(const VMSB::Pieces& board) const {
  VMSB::Pieces answer = List<VMSB::Piece>();
  std::ranges::copy_if(board, std::back_inserter(answer), [this](const VMSB::Piece& piece) {
    if (dynamic_cast<const VMSB::Standing*>(piece.get())) return true;  // a tower counts as a whole, also where the question has begun it
    return std::ranges::none_of(pieces_, [&](const VMSB::Piece& given) { return liesThere(*given, *piece) && areAlike(*given, *piece); });
  });
  return answer;
}
