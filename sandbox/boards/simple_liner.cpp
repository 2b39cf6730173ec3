#include "sandbox/boards/simple_liner.h"

#include "engine/draw/painter.h"
#include "engine/physics/collider.h"

COMPONENT(SimpleLiner)
COMPONENT(BandLook)

namespace {
constexpr float kBesidePiece = 0.15f, kFinger = 0.4f;  // how near a touch must come to a band
}

SimpleLiner::SimpleLiner() : GridLineEditor({.isRubber = true}) { PREFIX = "simpleline_"; }

void SimpleLiner::SetupGrid(const GridPoints& gridVertices) {
  gridVerticesArray = gridVertices;
  LEFTTOP = gridVertices[0][0], RIGHTTOP = gridVertices[0].back();
  LEFTBOT = gridVertices.back()[0], RIGHTBOT = gridVertices.back().back();
  GRID_ROW_COUNT = gridVertices.count() - 1;
  GRID_COLUMN_COUNT = gridVertices[0].count() - 1;
  GRID_WIDTH = std::abs(LEFTTOP.x - RIGHTTOP.x) / static_cast<float>(GRID_COLUMN_COUNT);
  GRID_HEIGHT = std::abs(LEFTTOP.y - LEFTBOT.y) / static_cast<float>(GRID_ROW_COUNT);
  // Of a side that is two cells long a finger must still find the middle.
  GRAB_VERTEX_DISTANCE = 0.6f * std::clamp(GRID_WIDTH, 0.7f, 1.5f);
}

void SimpleLiner::PutLineOnVertex(GridIndex GridPoint1, GridIndex GridPoint2, Colour rubberColor, const std::string& LineColorType) {
  for (int side = 0; side < 2; ++side) PutLineOnVertexForBoardLoading(GridPoint1, GridPoint2, LineColorType, rubberColor);
}

Ref<Line> SimpleLiner::PutLineOnVertexForBoardLoading(GridIndex start, GridIndex end, const std::string& ColorType, Colour rubberColor) {
  LINE_COLOR = rubberColor;
  Ref<Line> line = MakeLine(gridVerticesArray[start[1]][start[0]], gridVerticesArray[end[1]][end[0]]);
  line->LineColorType = ColorType;
  line->LineCoordsIndex = {start, end};
  return line;
}

void SimpleLiner::OnInputBegin(const PointEventData& e) {
  Ref<VMObject> piece = VMObject::GetVMObjectInArray(e.InputBeginSelctedDraggableObjects);
  GRAB_RADIUS = piece && !as<Line>(piece) ? kBesidePiece : kFinger;
  LineInputBegin(object().toOwn(e.InputBeginWorldPosition));
}

List<Ref<Collider>> SimpleLiner::touchedAt(Vec2 place) const { return hitsInCircle(object().toWorld(place), GRAB_RADIUS); }

void SimpleLiner::SetLineCoordes() {
  auto peg = [this](Vec2 at) {
    auto [row, column] = GetClosestVertexIndex(at);
    return GridIndex{column, row};
  };
  for (const Ref<Line>& line : pooledLines) line->LineCoordsIndex = {peg(line->startPosition()), peg(line->endPosition())};
}

// --- Drawing -----------------------------------------------------------------------------------------------------------------------

// A band that turns left has its peg on the left, and the other way round; where it runs straight on, the peg is inside.
std::vector<Vec2> BandLook::loop(const List<Vec2>& pegs, float pegRadius) {
  int count = pegs.count();
  float area = 0;
  for (int i = 0; i < count; ++i) area += cross(pegs[i], pegs[(i + 1) % count]);
  std::vector<Vec2> way;
  for (int i = 0; i < count; ++i) {
    Vec2 in = (pegs[i] - pegs[(i + count - 1) % count]).unit(), out = (pegs[(i + 1) % count] - pegs[i]).unit();
    bool bends = std::abs(cross(in, out)) > 1e-3f;
    double left = (bends ? cross(in, out) : area) < 0 ? -1 : 1;
    double turn = left * std::acos(std::clamp(dot(in, out), -1.f, 1.f)) / kDegree;
    Vec2 from = Vec2(in.y, -in.x) * left * pegRadius;
    int steps = 1 + static_cast<int>(std::abs(turn) / 12);
    for (int step = 0; step <= steps; ++step) way.push_back(pegs[i] + turned(from, turn * step / steps));
  }
  return way;
}

void BandLook::draw(Painter& painter, const Matrix& place, Colour tint) {
  auto stretch = [&](const std::vector<Vec2>& way, Colour colour, bool closed) {
    painter.line(place * Matrix::placed({0.015, -0.035}), way, {.width = width, .colour = colour.times(0.7) * tint, .closed = closed});
    painter.line(place, way, {.width = width, .colour = colour * tint, .closed = closed});
  };
  Ref<SimpleLiner> bands = get<SimpleLiner>();
  List<const LineVertex*> drawn;
  for (auto& corner : bands->pooledLineVertices) {
    if (drawn.has(corner.get())) continue;
    List<Vec2> pegs;
    for (const LineVertex* v : bands->figureOf(*corner)) {
      pegs.push_back(v->vertexPosition);
      drawn.push_back(v);
    }
    if (pegs.count() > 1) stretch(loop(pegs, pegRadius), corner->adjoinedLines[0].line->lineColor(), true);
    if (!pegs.empty()) continue;
    for (const auto& [side, end] : corner->adjoinedLines)  // an open one, of what others have stored
      if (side) stretch({side->startPosition(), side->endPosition()}, side->lineColor(), false);
  }
}
