#include "menu/start/rank_panel.h"

#include "app/dialogs/lumo_ui_panel.h"
#include "app/game_manager.h"
#include "app/localisation/lean_localization.h"
#include "net/network_data.h"
#include "net/reply.h"

COMPONENT(RankingInfo)
COMPONENT(RankPanel)

static constexpr int kBest = 3;

void RankingInfo::Write(const std::string& rank, const UserGameDataWeb& data) {
  rankText->text = rank;
  levelText->text = std::to_string(data.Level);
  pointText->text = std::to_string(data.StarPoint);
}

void RankingInfo::Clear() {
  for (const Ref<Label>& cell : {rankText, emailText, levelText, pointText}) cell->text.clear();
}

void RankPanel::onEnable() {
  panelState = rankKind::off;
  RankBtnFun(0);
}

void RankPanel::Stop() {
  if (ranking.done()) return;
  ranking.stop();
  LumoUIPanel::Instance()->HideLoadingPanel();
}

void RankPanel::RankBtnFun(int tab) {
  rankKind kind = tab == 0 ? rankKind::level : tab == 1 ? rankKind::point : panelState;
  if (kind == panelState) return;
  panelState = kind;
  for (int row = 0; row < kBest; ++row) rankingInfos[static_cast<std::size_t>(row)]->emailText->text.clear();
  levelRankbtn->chosen = kind == rankKind::level;
  pointRankbtn->chosen = kind == rankKind::point;
  Stop();  // the other tab's answers may still be on their way
  ranking = run(ShowRanking(kind));
}

Routine RankPanel::ShowRanking(rankKind kind) {
  Reply<MaybeText> reply;
  (kind == rankKind::level ? NetworkData::GetHighestLevel : NetworkData::GetHighestStarPoint)(kBest, reply.taker());
  co_await until([&] { return reply.here(); });
  auto best = readEnvelope<List<UserGameDataWeb>>(reply.value());
  if (!best) co_return;

  LumoUIPanel::Instance()->ShowLoading();
  int rows = std::min(kBest, best->count());
  List<Reply<MaybeText>> names(static_cast<std::size_t>(rows));
  for (int i = 0; i < kBest; ++i) {
    auto row = static_cast<std::size_t>(i);
    rankingInfos[row]->Clear();
    if (i >= rows) continue;
    rankingInfos[row]->Write(std::to_string(i + 1), (*best)[row]);
    NetworkData::GetUserByUID((*best)[row].UserModelUid, names[row].taker());
  }
  co_await until([&] { return std::all_of(names.begin(), names.end(), [](auto& name) { return name.here(); }); });
  for (std::size_t row = 0; row < names.size(); ++row)
    if (auto user = readEnvelope<UserModel>(names[row].value())) rankingInfos[row]->emailText->text = user->UserName;
  WriteOwnRow(*best);
  LumoUIPanel::Instance()->HideLoadingPanel();
}

void RankPanel::WriteOwnRow(const List<UserGameDataWeb>& best) {
  Ref<GameManager> app = GameManager::Instance();
  Ref<RankingInfo> own = rankingInfos[kBest];
  own->Clear();
  if (!app->HoldsLevel()) return;
  std::string rank = GetTranslation("RankPanel_OutOfRank");
  for (int i = 0; i < std::min(kBest, best.count()); ++i)
    if (best[static_cast<std::size_t>(i)].UserModelUid == app->CurrentUser->Uid) rank = std::to_string(i + 1);
  own->Write(rank, *app->levelInfoData);
  own->emailText->text = app->CurrentUser->Email;
}
