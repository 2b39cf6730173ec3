// A board on which straight lines between grid points make figures that a child reshapes by their corners. A touch on a line grabs the
// corner that is near, else it splits the line there; a dropped corner snaps to the nearest grid point. Lessons and boards derive from this
// and hand their touches on.
#pragma once
#include <memory>

#include "lesson/pieces/dot_grid.h"
#include "lesson/pieces/line_vertex.h"

// What boards do differently.
struct LineRules {
  // Rubber bands: many closed ones on one board, each for itself. A touch grabs an end of the line that it meets. A band may lie flat, and keeps
  // corners that lie on a straight line; dropping a corner on another one of its own takes that away.
  bool isRubber = false;
  bool grabsLastInReach = false;      // of several corners in reach the one made last is taken, else the first
  bool mergesWithNeighbours = false;  // a corner dropped on another takes its place only next to it and never from a split line; else always
  bool closesLoneLine = false;        // pulling a single line in its middle makes a triangle, else a bend
};

class Collider;

class GridLineEditor : public DotGrid {
 public:
  explicit GridLineEditor(LineRules rules) : rules_(rules) {}
  virtual ~GridLineEditor() = default;

  // Set in the scene.
  Ref<Transform> leftTopPos, rightBotPos;    // the grid's corners
  Ref<SceneObject> linePrefab;               // lesson/pieces/line
  Ref<SceneObject> debugObj, lineDebugPref;  // where the labels go, and their template: lesson/pieces/corner-label
  Colour LINE_COLOR_DEFAULT;

  std::string_view PREFIX = "line_";  // of every line's name, followed by lineIndex
  float LINE_WIDTH = 0.05f;           // half the thickness
  float GRAB_RADIUS = 0.15f;          // how far beside a line a touch still hits it
  float GRAB_VERTEX_DISTANCE = 0.5f;  // how far from a corner a touch on a line still grabs it
  bool LINE_DRAGGABLE = true;         // false: the figure is only to be looked at
  int LINE_SORTORDER = 10;
  Colour LINE_COLOR;
  bool SHOW_DEBUG_INDICATOR = false;  // labels tell every corner's data, as of the last release

  List<Ref<Line>> pooledLines;                           // all that can be edited, in the order of their making; halves stand where the whole one stood
  List<std::unique_ptr<LineVertex>> pooledLineVertices;  // their corners
  LineVertex* currentDraggingVertex = nullptr;
  bool isLineDrag = false;
  int lineIndex = 0, vertexIndex = 0;  // of the next line and corner

  virtual Ref<SceneObject> lineParent() = 0;

  // Drawing. Lines without corners are fixed and belong to the caller.
  Ref<Line> MakeLine(Vec2 start, Vec2 end) { return MakeLine(start, end, LINE_SORTORDER); }
  Ref<Line> MakeLine(Vec2 start, Vec2 end, int sortOrder);
  Ref<Line> makeFixedLine(const Ref<SceneObject>& prefab, Vec2 start, Vec2 end, int sortOrder);
  void GetSqureLine(int w, int h) { polygon(rectangle(LEFTTOP, w, h)); }  // in cells, from the grid's left top
  void GetSqureLine(int w, int h, GridIndex start) { polygon(rectangle(gridVerticesArray[start[0]][start[1]], w, h)); }
  void polygon(const List<Vec2>& corners);
  void ChangeLineColor();
  void ClearLines();
  void ResetLines();  // and numbers the next ones from 0

  // Reshaping, by the places of one finger in the world.
  void LineInputBegin(Vec2 at);
  void LineInputDrag(Vec2 to);
  void LineInputEnd(Vec2 at);

  // What the corners make.
  List<Vec2> corners() const;
  bool CheckSquareRect() const { return isRectangle(corners()); }
  bool CheckMultipleSquareRect() { return isRectangleAtLeftTop(corners()); }
  int GetRectangleArea() { return rectangleArea(corners()); }

  // All corners of the closed figure with this one, in their order; none when it is open.
  List<const LineVertex*> figureOf(const LineVertex& vertex) const;
  // The corners next to one, by its two slots; nullptr where a line is missing.
  std::array<LineVertex*, 2> GetAdjoinedVertice(const LineVertex& vertex) const;

 protected:
  virtual std::string labelText(const LineVertex& vertex) const;
  virtual List<Ref<Collider>> touchedAt(Vec2 place) const;  // what a finger there hits, topmost first

 private:
  void attach(const Ref<Line>& line, int end);
  LineVertex* vertexAt(const Ref<Line>& line, int end) const;
  bool areJoined(const LineVertex* a, const LineVertex* b) const;
  Ref<Line> lineAt(Vec2 place) const;
  LineVertex* inReach(Vec2 at) const;
  LineVertex* cornerOn(const Ref<Line>& line, Vec2 at);
  void drop(LineVertex& dropped, Vec2 at);
  bool mayMerge(const LineVertex& dropped, const LineVertex& other) const;
  bool isFlat(const LineVertex& vertex) const;
  void RemoveVertex(LineVertex& vertex);
  void MergeVertexInStraightLine();
  void ArrangeVerticesInLine(float value, int axis);
  void DestroyLine(const Ref<Line>& line);
  void DebugShowVertexInfos();

  LineRules rules_;
  List<Ref<SceneObject>> debugIndicatorList;
  bool isSplit_ = false;  // the dragged corner came from splitting a line
};
