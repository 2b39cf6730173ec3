// For tests of lessons 311 and 43: pulls a field as a child does, looking at the numbers.
#pragma once
#include "lesson/test_reading.h"
#include "lessons/muldiv/pieces/tens_board.h"

inline void pullField(Play& play, int across, int down) {
  Ref<TensBoard> board = findFirst<TensBoard>();
  const Vec2 unit = board->place(1, 1) - board->place(0, 0);
  play.dragFrom(board->knob(TensBoard::Corner), board->place(across / 10 * 10, down / 10 * 10));
  pullUntil(play, board->knob(TensBoard::OnesAcross), {unit.x, 0}, [&] { return board->sides[TensBoard::Across].all() == across; });
  pullUntil(play, board->knob(TensBoard::OnesDown), {0, unit.y}, [&] { return board->sides[TensBoard::Down].all() == down; });
}
