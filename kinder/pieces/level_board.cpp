#include "kinder/pieces/level_board.h"

#include "app/localisation/lean_localization.h"
#include "app/utilities/string_util.h"
#include "engine/base/numbers.h"
#include "lesson/pieces/lively.h"

COMPONENT(LevelBoard)

void LevelBoard::tellLevel() {
  if (counter) counter->text = formatted(GetTranslation("LevelBoard_Counter"), joined(counts, level), level);
}

void LevelBoard::start() {
  if (!beginsEmpty) return next();
  for (const Ref<Image>& place : places) place->hide();
}

// A double tap would pass over a level unseen.
void LevelBoard::goOn() {
  if (lively::isNewTap(&object())) next();
}

void LevelBoard::next() {
  if (repeats && level == levels.count()) level = 0;
  ++level;
  tellLevel();
  if (level > levels.count() && keepsLast) return;
  List<int> row;
  if (level <= levels.count()) row = StringUtil::SplitStringToIntArray(levels[level - 1], '.');
  auto named = [&](int place, const List<std::string>& names) { return place < row.count() && row[place] >= 0 ? names[row[place]] : std::string(); };
  for (int i = 0; i < places.count(); ++i) {
    places[i]->picture = named(i, pictures);
    places[i]->setShown(!places[i]->picture.empty());
  }
  for (int i = 0; i < texts.count(); ++i) texts[i]->text = named(i, words);
}
