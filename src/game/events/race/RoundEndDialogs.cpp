#include "game/events/race/RoundEndDialogs.h"

#include <algorithm>

#include "game/analytics/events/PassEvents.h"
#include "game/core/LocalText.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {
namespace {

RewardList Prize() {
  return CoinMatchManager::GetRewardExcelData(CoinMatchManager::Round(), CoinMatch().PlayersRank());
}

}  // namespace

void RoundPrizeDialog::OnClickButton() {
  if (!TryClaim()) return;
  if (const auto prize = CoinMatch().PlayerGetReward()) {
    RewardDialog::Open(*prize, ContinuesRace() ? OpenAfterRound : nullptr);
  }
  Close();
}

void CoinMatchCongratulationsDialog::BeforeScaleAnimation(const engine::Value&) {
  constexpr auto kPlaceText = "66100";
  constexpr const char* kBoxes[] = {"box-gold", "box-blue", "box-green"};
  const int rank = CoinMatch().PlayersRank();
  RewardBox->SetPicture(kBoxes[std::clamp(rank, 1, 3) - 1]);
  RankText->SetText(LocalText(kPlaceText, rank));
}

void CoinMatchRewardsDialog::BeforeScaleAnimation(const engine::Value&) {
  const RewardList prize = Prize();
  CoinMatchRewardItem::ShowAll(prize, *RewardsItem, *Rewards);
  TLog::ThinkingCoinActivityEndreward(RewardHelper::GetTLogRewardInfo(prize));
}

}  // namespace game
