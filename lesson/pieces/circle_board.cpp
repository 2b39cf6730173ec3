#include "lesson/pieces/circle_board.h"

#include "engine/scene/world.h"

COMPONENT(CircleBoard)

namespace {
struct RingLabel {
  const char* text;
  int ring, spoke;
  Vec2 beside;
};
const RingLabel kClock[] = {{"12", 1, 0, {0, -0.3}}, {"60", 2, 0, {0, 0.3}},   {"9", 1, 6, {0.3, 0}},   {"45", 2, 6, {-0.3, 0}},
                            {"6", 1, 12, {0, 0.3}},  {"30", 2, 12, {0, -0.3}}, {"3", 1, 18, {-0.3, 0}}, {"15", 2, 18, {0.3, 0}}};
const RingLabel kDegrees[] = {
    {"360°", 2, 0, {0, 0.4}}, {"0°", 2, 0, {0, -0.4}}, {"270°", 2, 6, {-0.4, 0}}, {"180°", 2, 12, {0, -0.4}}, {"90°", 2, 18, {0.4, 0}}};
}  // namespace

void CircleBoard::SetUpGameBoard() {
  GRID_ROW_COUNT = kRings;
  GRID_COLUMN_COUNT = kSpokes;
  GridPoints points(kRings, List<Vec2>(kSpokes));
  for (int s = 0; s < kSpokes; ++s) {
    Ref<SceneObject> spoke = s == 0 ? circular : copy(circular, &object());
    spoke->turn = 360.f / kSpokes * static_cast<float>(s);
    for (int r = 0; r < kRings; ++r) points[r][s] = object().toOwn(spoke->child(r)->position());
  }
  const List<Vec2>& rim = points[kRings - 1];
  setCorners({rim[6].x, rim[0].y}, {rim[18].x, rim[12].y});
  gridVerticesArray.layOut(std::move(points));
  SetupBoardByType();
}

void CircleBoard::SetupBoardByType() {
  auto write = [this](const auto& labels) {
    for (const RingLabel& label : labels) {
      Ref<Worded> made = copyWith(txtPrefab, &object());
      made->object().name = made->text = label.text;
      made->moveTo(peg(label.ring, label.spoke) + label.beside);
      made->show();
    }
  };
  if (mBoardType == MCIRCULAR_2) write(kClock);
  if (mBoardType == MCIRCULAR_3) write(kDegrees);
}
