#include "kinder/suite/play/score_table.h"

#include <sstream>

#include "engine/data/settings.h"

COMPONENT(ScoreTableManager)
COMPONENT(ScoreList)

void read(const Text& text, ScoreItem& out) {
  std::istringstream words{std::string(text.says)};
  words >> out.no;
  for (auto field : ScoreItem::kTexts) words >> out.*field;
}

void ScoreTableManager::start() {
  for (ScoreItem& item : scoreList)
    for (auto field : ScoreItem::kTexts) item.*field = Settings::text(item.*field);
}

void ScoreList::update() {
  if (index < 0 || index >= scoreMgr->scoreList.count()) return;
  const ScoreItem& item = scoreMgr->scoreList[static_cast<std::size_t>(index)];
  const Ref<Worded>* labels[] = {&rd_one_date,    &rd_one_point, &rd_two_date,   &rd_two_point, &rd_three_date,
                                 &rd_three_point, &rd_four_date, &rd_four_point, &rd_five_date, &rd_five_point};
  for (std::size_t i = 0; i < std::size(labels); ++i)
    if (*labels[i]) (*labels[i])->text = item.*ScoreItem::kTexts[i];
  if (star) star->setShown(!item.rd_one_point.empty());
}
