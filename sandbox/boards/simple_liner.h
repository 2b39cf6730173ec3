// The rubber bands of a board, between its pegs.
//
//   <use template="sandbox/boards/band-side" name="Side" shown="false"/>
//   <object name="Board"><GameBoardSquare rubberLineController="Bands" …/><object name="Bands"><SimpleLiner linePrefab="/Side"/><BandLook/></object></object>
//
// A new band lies double between two pegs. Pulled along a side it gets a corner there; a corner that is let go hooks onto the nearest peg. Whoever
// hears touches hands them on. A peg is named (column, row); places count in the board's own space.
#pragma once
#include "app/touch/user_input.h"
#include "lesson/pieces/game_board.h"
#include "lesson/pieces/grid_line_editor.h"

class SimpleLiner : public RubberLineController, public GridLineEditor {
 public:
  SimpleLiner();
  FIELDS(SimpleLiner, linePrefab, LINE_WIDTH, LINE_SORTORDER, LINE_DRAGGABLE)

  int GRID_ROW_COUNT = 7, GRID_COLUMN_COUNT = 7;  // one less than pegs

  void SetupGrid(const GridPoints& gridVertices) override;
  void PutLineOnVertex(GridIndex GridPoint1, GridIndex GridPoint2, Colour rubberColor, const std::string& LineColorType) override;
  // One side of a saved band; its sides find each other.
  Ref<Line> PutLineOnVertexForBoardLoading(GridIndex start, GridIndex end, const std::string& ColorType, Colour rubberColor) override;
  void Reset() override { ResetLines(); }

  void OnInputBegin(const PointEventData& e);
  void OnInputDrag(const PointEventData& e) { LineInputDrag(object().toOwn(e.InputDraggingWorldPosition)); }
  void OnInputEnd(const PointEventData& e) { LineInputEnd(object().toOwn(e.InputEndWorldPosition)); }

  // Tells every side the pegs that it reaches from and to.
  void SetLineCoordes();

 protected:
  Ref<SceneObject> lineParent() override { return &object(); }
  List<Ref<Collider>> touchedAt(Vec2 place) const override;
};

// Draws them as they hang round their pegs.
class BandLook : public Visual {
 public:
  float pegRadius = 0.14f, width = 0.1f;
  FIELDS(BandLook, pegRadius, width)

  void draw(Painter& painter, const Matrix& place, Colour tint) override;

  // The way of a band round these pegs.
  static std::vector<Vec2> loop(const List<Vec2>& pegs, float pegRadius);
};
