#include "lesson/pieces/vm_object.h"

bool VMObject::IsPositionInBoard() {
  if (!gameBoard) return false;
  Ref<GameBoard> board = gameBoard->get<GameBoard>();
  board->prepare();
  if (board->mBoardType >= GameBoard::MCIRCULAR_1) return board->IsPositionInBoardCorner(position());
  const GridPoints& grid = board->gridVerticesArray;
  Vec2 first = grid[0][0], last = grid.back().back();
  return Rect{{std::min(first.x, grid[1][0].x), last.y}, {last.x, first.y}}.holds(gameBoard->toOwn(position()));
}

Ref<VMObject> VMObject::GetVMObjectInArray(const List<Ref<SceneObject>>& objects) {
  for (const auto& object : objects)
    if (Ref<VMObject> piece = object->get<VMObject>()) return piece;
  return {};
}
