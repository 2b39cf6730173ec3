// The three best players by level or by stars, and the signed-in player's own place.
#pragma once
#include "app/model/study.h"
#include "engine/ui/button.h"

// One row of the table.
class RankingInfo : public Component {
 public:
  Ref<Label> rankText, emailText, levelText, pointText;
  FIELDS(RankingInfo, rankText, emailText, levelText, pointText)

  void Write(const std::string& rank, const UserGameDataWeb& data);
  void Clear();
};

class RankPanel : public Component {
 public:
  enum class rankKind { off = 0, level = 1, point = 2 };
  Ref<Button> levelRankbtn, pointRankbtn;  // the tabs
  List<Ref<RankingInfo>> rankingInfos;     // the best three, then the player
  rankKind panelState = rankKind::off;
  FIELDS(RankPanel, levelRankbtn, pointRankbtn, rankingInfos)
  ACTIONS(RankPanel, RankBtnFun)

  // 0 the levels, 1 the stars.
  void RankBtnFun(int tab);

 protected:
  void onEnable() override;
  void onDisable() override { Stop(); }

 private:
  Routine ShowRanking(rankKind kind);
  void Stop();
  void WriteOwnRow(const List<UserGameDataWeb>& best);
  Ticket ranking;
};
