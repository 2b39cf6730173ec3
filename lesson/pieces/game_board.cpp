#include "lesson/pieces/game_board.h"

#include "lesson/pieces/line.h"

void GameBoard::prepare() {
  if (IsBoardReady) return;
  IsBoardReady = true;
  SetUpGameBoard();
  if (rubberLineController) rubberLineController->SetupGrid(gridVerticesArray);
}

void GameBoard::setCorners(Vec2 leftTop, Vec2 rightBottom) {
  LEFTTOP = leftTop;
  RIGHTBOT = rightBottom;
  LEFTBOT = {leftTop.x, rightBottom.y};
  RIGHTTOP = {rightBottom.x, leftTop.y};
}

bool GameBoard::snapsToCells(const VMObject& piece) const {
  return piece.DRAGMODE == VMObject::DRAGMODE_GRIDCENTER && !isOverrapAllowed && !centerGridVerticesArray.empty();
}

void GameBoard::occupy(const VMObject& piece, GridIndex place, bool flag) {
  if (!isOverrapAllowed) gridOf(piece).setOccupied(place[1], place[0], piece.occupiableSpaceHor, piece.occupiableSpaceVer, flag);
}

void GameBoard::PlaceVMObjectOnBoard(const Ref<SceneObject>& object, int row, int column, int customSortOrder) {
  prepare();
  Ref<VMObject> piece = object->get<VMObject>();
  bool chosen = rules_.heedsCallers && customSortOrder >= 0;
  piece->SetSortOrder(piece->orderOnBoard(chosen ? customSortOrder : SORTORDER + 2 * column + rules_.orderOfRows * row * GRID_ROW_COUNT));
  occupy(*piece, {row, column}, true);
  object->setParent(&this->object());
  object->moveTo(this->object().toWorld(gridOf(*piece)[row][column]));
  piece->SetCoordinateOnBoard(row, column);
  piece->SetGameBoard(&this->object());
  piece->fitTo(*this);
  AddObjectToPool(object);
}

void GameBoard::DropObjectOnBoard(const Ref<SceneObject>& object, bool destroyWhenNotOnBoard, int customSortOrder) {
  prepare();
  if (!CheckBoardAvailability(object) && (destroyWhenNotOnBoard || !rules_.heedsCallers)) return destroy(object);
  Ref<VMObject> piece = object->get<VMObject>();
  if (piece->DropVmObjectBySelfRule()) return AddObjectToPool(object);
  if (!isConstraintOnPostion) {
    piece->SetSortOrder(CELL_SORTORDER + 2);
    return AddObjectToPool(object);
  }
  for (auto [row, column, away] : gridOf(*piece).inReach(this->object().toOwn(object->position())))
    if (isOverrapAllowed || CanOccupySpace(column, row, *piece)) return PlaceVMObjectOnBoard(object, row, column, customSortOrder);
  destroy(object);
}

bool GameBoard::CheckBoardAvailability(const Ref<SceneObject>& object) {
  prepare();
  return IsPositionInBoardCorner(object->position());
}

void GameBoard::ClearObjects(bool answersOnly) {
  prepare();
  for (const Ref<SceneObject>& object : droppedObjectsPool)
    if (Ref<VMObject> piece = object ? object->get<VMObject>() : nullptr; piece && !(answersOnly && piece->isQuestionObject)) destroy(object);
  std::erase_if(droppedObjectsPool, [](const Ref<SceneObject>& object) { return !object; });
  gridVerticesArray.free();
  centerGridVerticesArray.free();
}

void GameBoard::ResetGameBoard(bool answersOnly) {
  if (rubberLineController) rubberLineController->Reset();
  ClearObjects(answersOnly);
}

void GameBoard::StartDrag(const Ref<SceneObject>& object) {
  Ref<VMObject> piece = object->get<VMObject>();
  if (piece->coordinateOnBoard[0] < 0) return;
  occupy(*piece, piece->coordinateOnBoard, false);
  piece->ResetCoordinateOnBoard();
}

bool GameBoard::CanOccupySpace(int startColumn, int startRow, const VMObject& piece) const {
  const SnapGrid& grid = snapsToCells(piece) ? centerGridVerticesArray : gridVerticesArray;
  return grid.canOccupy(startColumn, startRow, piece.occupiableSpaceHor, piece.occupiableSpaceVer);
}

bool GameBoard::hasPlace(int row, int column, const VMObject& piece) {
  prepare();
  const SnapGrid& grid = gridOf(piece);
  return grid.holds(column, row, 1, 1) && grid.holds(column, row, piece.occupiableSpaceHor, piece.occupiableSpaceVer);
}

bool GameBoard::isEmpty() const {
  bool hasPieces = std::any_of(droppedObjectsPool.begin(), droppedObjectsPool.end(), [](const Ref<SceneObject>& piece) { return static_cast<bool>(piece); });
  return !hasPieces && !(rubberLineController && rubberLineController->object().childCount() > 0);
}

bool GameBoard::IsPositionInBoardCorner(Vec2 world) const { return Rect{LEFTBOT, RIGHTTOP}.holds(object().toOwn(world)); }

void GameBoard::AddObjectToPool(const Ref<SceneObject>& object) {
  if (!droppedObjectsPool.has(object)) droppedObjectsPool.push_back(object);
}

void GameBoard::PutObjectOnBoard(int row, int column, const Ref<SceneObject>& object, int sortOrder) {
  prepare();
  Ref<VMObject> piece = object->get<VMObject>();
  object->setParent(&this->object());
  object->scale = {1, 1};
  piece->SetSortOrder(sortOrder);
  occupy(*piece, {row, column}, true);
  object->moveTo(this->object().toWorld(gridOf(*piece)[row][column]));
  piece->SetGameBoard(&this->object());
  AddObjectToPool(object);
}

void GameBoard::PutLineOnBoard(Vec2 world, Colour rubberColor, const std::string& ColorType) {
  prepare();
  GridPoints left = gridVerticesArray;
  Vec2 place = object().toOwn(world);
  GridIndex first = VectorUtil::GetClosestVertexIndex(left, place);
  left[first[0]][first[1]] = {1e9, 1e9};  // out of the search for the second
  GridIndex second = VectorUtil::GetClosestVertexIndex(left, place);
  rubberLineController->PutLineOnVertex({first[1], first[0]}, {second[1], second[0]}, rubberColor, ColorType);
}

Ref<Line> GameBoard::PutLineOnBoardForLoading(int StartGridX, int StartGridY, int EndGridX, int EndGridY, const std::string& ColorType, Colour color) {
  prepare();
  return rubberLineController->PutLineOnVertexForBoardLoading({StartGridX, StartGridY}, {EndGridX, EndGridY}, ColorType, color);
}
