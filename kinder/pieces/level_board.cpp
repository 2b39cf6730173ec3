#include "kinder/pieces/level_board.h"

#include "app/utilities/string_util.h"

COMPONENT(LevelBoard)

void LevelBoard::next() {
  List<int> row;
  if (level < levels.count()) row = StringUtil::SplitStringToIntArray(levels[level], '.');
  ++level;
  if (counter) counter->text = counts + std::to_string(level);
  if (keepsLast && level > levels.count()) return;
  for (int i = 0; i < places.count(); ++i) places[i]->picture = i < row.count() ? pictures[row[i]] : "";
  for (int i = 0; i < places.count(); ++i) places[i]->setShown(!places[i]->picture.empty());
  for (int i = 0; i < texts.count(); ++i) texts[i]->text = i < row.count() ? words[row[i]] : "";
}
