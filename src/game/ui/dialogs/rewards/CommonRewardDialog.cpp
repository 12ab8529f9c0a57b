#include "game/ui/dialogs/rewards/CommonRewardDialog.h"

#include <utility>

#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

RewardList MakeRewards(int diamonds, int coins, const std::string& source, const std::string& itemId, int items) {
  RewardList rewards;
  for (const auto& [id, count] : RewardHelper::Counts{{"3", diamonds}, {"2", coins}, {itemId, items}}) {
    if (count <= 0 || id.empty()) continue;
    rewards.push_back(RewardHelper::MakeReward(id, count));
    rewards.back().exParam = source;
  }
  return rewards;
}

void Report(int diamonds, int coins, const std::string& source) {
  const int level = Facts::Instance().Number("match_level");
  const int chapter = User().Model().ChapterID;
  if (coins > 0) TLog::CoinGain(source, coins, level, chapter, "", "");
  if (diamonds > 0) TLog::DiamondGain(source, diamonds, level, chapter);
}

}  // namespace

void CommonRewardDialog::ShowDialog(int diamondNum, int coinNum, const std::string& source, const std::string& itemID,
                                    int itemNum, std::function<void()> closeAction, bool jumpTheQueue) {
  const RewardList rewards = MakeRewards(diamondNum, coinNum, source, itemID, itemNum);
  Show(UIFormType::CommonRewardDialog, {MakeItems(GrantAll(rewards)), std::move(closeAction)}, jumpTheQueue);
  Report(diamondNum, coinNum, source);
}

engine::Value CommonRewardDialog::Sample() {
  return std::make_shared<Data>(Data{MakeItems(GrantAll(MakeRewards(5, 300, "sample", "", 0))), {}});
}

}  // namespace game
