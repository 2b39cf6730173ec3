// The table of the stored scores: a row for each chapter, with up to five plays.
//
//   <ScoreTableManager scoreList="1 1-3_Title_1stDt 1-3_Title_1stPt, 2 1-4_Title_1stDt 1-4_Title_1stPt"/>
#pragma once
#include "engine/ui/label.h"

// In the scene file each text is the key of a stored value; once the table is open, it is the value.
struct ScoreItem {
  int no = 0;
  std::string rd_one_date, rd_one_point, rd_two_date, rd_two_point, rd_three_date, rd_three_point, rd_four_date, rd_four_point, rd_five_date, rd_five_point;

  static constexpr std::string ScoreItem::*kTexts[] = {
      &ScoreItem::rd_one_date,    &ScoreItem::rd_one_point, &ScoreItem::rd_two_date,   &ScoreItem::rd_two_point, &ScoreItem::rd_three_date,
      &ScoreItem::rd_three_point, &ScoreItem::rd_four_date, &ScoreItem::rd_four_point, &ScoreItem::rd_five_date, &ScoreItem::rd_five_point};
};
void read(const Text& text, ScoreItem& out);  // the number, then the keys in the order above; what is left out stays empty

class ScoreTableManager : public Component {
 public:
  List<ScoreItem> scoreList;
  FIELDS(ScoreTableManager, scoreList)

 protected:
  void start() override;
};

// One row on the screen.
class ScoreList : public Component {
 public:
  int index = 0;  // in the manager's list
  Ref<SceneObject> image, game;
  Ref<SceneObject> star;  // beside the points of the first play, once there are some
  Ref<Worded> rd_one_date, rd_one_point, rd_two_date, rd_two_point, rd_three_date, rd_three_point, rd_four_date, rd_four_point, rd_five_date, rd_five_point;
  Ref<ScoreTableManager> scoreMgr;
  FIELDS(ScoreList, index, image, game, star, rd_one_date, rd_one_point, rd_two_date, rd_two_point, rd_three_date, rd_three_point, rd_four_date, rd_four_point,
         rd_five_date, rd_five_point, scoreMgr)

 protected:
  void update() override;
};
