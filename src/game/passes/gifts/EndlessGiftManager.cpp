#include "game/passes/gifts/EndlessGiftManager.h"

#include <algorithm>

#include "engine/base/text/Text.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/FindRow.h"
#include "game/passes/gifts/EndlessGiftProxy.h"
#include "game/passes/track/RewardTrack.h"
#include "game/player/days/DailyProxy.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/FormQueue.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

using Chain = std::vector<const DREndlessGift*>;

int ChainOfToday() {
  enum { Week = 1, WeekEnd };
  return TimeUtils::IsWeekEnd() ? WeekEnd : Week;
}

Chain GetEndlessGiftsTable(const EndlessGiftModel& position) {
  constexpr int kOnlyOnce = -1;
  Chain chain = All<DREndlessGift>([&](const DREndlessGift& row) {
    return row.EventId == position.EventId && !(position.IsInCycle && row.CycleIndex == kOnlyOnce);
  });
  const auto place = [&](const DREndlessGift* row) { return position.IsInCycle ? row->CycleIndex : row->Id; };
  std::sort(chain.begin(), chain.end(), [&](const auto* a, const auto* b) { return place(a) < place(b); });
  return chain;
}

// Returns the player's position. It goes back to the first gift when the other chain begins, or when the chain has
// become too short.
EndlessGiftProxy& Position() {
  EndlessGiftProxy& position = *ProxyManager::Get<EndlessGiftProxy>();
  EndlessGiftModel& model = position.Model();
  const EndlessGiftModel before = model;
  if (model.EventId != ChainOfToday()) model = {.EventId = ChainOfToday()};
  if (model.CurrIndex < 0 || model.CurrIndex >= static_cast<int>(GetEndlessGiftsTable(model).size()))
    model.CurrIndex = 0;
  if (model.EventId != before.EventId || model.CurrIndex != before.CurrIndex) position.Save();
  return position;
}

EndlessGiftModel Advanced(EndlessGiftModel position) {
  if (++position.CurrIndex < static_cast<int>(GetEndlessGiftsTable(position).size())) return position;
  position.CurrIndex = 0;
  position.IsInCycle = true;
  ++position.CycleNum;
  return position;
}

// Returns the part for `round` from a list that is separated by slashes, or "" if there is none.
std::string OfRound(const std::string& groups, int round) {
  if (groups == "null") return "";
  const std::vector<std::string> all = engine::Split(groups, '/');
  return all[round % all.size()];
}

RewardList RewardsOf(const DREndlessGift& row, int round) {
  const Reward reasons{.SourceSceneType = PowerSceneType::EndlessGift,
                       .CoinTransferScene = CoinTransferScene::EndlessGift,
                       .DiamondTransferScene = DiamondTransferScene::EndlessGift};
  RewardList rewards = ParseRewards(row.RewardType, row.RewardNum, reasons);
  const RewardList more = ParseRewards(OfRound(row.RandomReward, round), OfRound(row.RandomRewardNum, round), reasons);
  rewards.insert(rewards.end(), more.begin(), more.end());
  return rewards;
}

}  // namespace

bool EndlessGiftManager::IsOpen() {
  constexpr int kOpenLevel = 6;
  return !CampaignHelper::Instance().IsCppUser() && User().MergeLevel() >= kOpenLevel;
}

bool EndlessGiftManager::IsAutoOpen() {
  const bool isDue = ProxyManager::Get<DailyProxy>()->Model().IsPopEndlessGift;
  if (CampaignHelper::Instance().IsCppUser() || !isDue) return false;
  FormQueue::Instance().Remove(UIFormType::EndlessGiftDialog);  // it may still wait since the last check
  OpenDialog(0);
  return true;
}

void EndlessGiftManager::OpenDialog(int source) {
  UIExtension::OpenUIForm(UIFormType::EndlessGiftDialog, source, true);
}

int64_t EndlessGiftManager::GetCountDown() {
  constexpr int kDaysAfterToday[] = {0, 4, 3, 2, 1, 0, 1};  // from Sunday on
  return TimeUtils::GetTimeDisZero(kDaysAfterToday[TimeUtils::GetDayOfWeek()]);
}

bool EndlessGiftManager::HasFreeGift() {
  const std::vector<Gift> next = Next(1);
  return !next.empty() && next.front().row->Type == Free;
}

std::vector<EndlessGiftManager::Gift> EndlessGiftManager::Next(int count) {
  std::vector<Gift> gifts;
  EndlessGiftModel position = Position().Model();
  while (static_cast<int>(gifts.size()) < count) {
    const Chain chain = GetEndlessGiftsTable(position);
    if (chain.empty()) break;
    const DREndlessGift& row = *chain[position.CurrIndex];
    gifts.push_back({&row, RewardsOf(row, position.CycleNum)});
    position = Advanced(position);
  }
  return gifts;
}

GrantedRewards EndlessGiftManager::ReceiveReward(const Gift& gift) {
  EndlessGiftProxy& position = Position();
  const bool isNext = IsNext(*gift.row);
  if (!isNext && gift.row->Type == Free) return {};
  if (isNext) {
    position.Model() = Advanced(position.Model());
    position.Save();
  }
  return GrantAll(gift.rewards);
}

bool EndlessGiftManager::IsNext(const DREndlessGift& row) {
  const std::vector<Gift> next = Next(1);
  return !next.empty() && next.front().row == &row;
}

GrantedRewards EndlessGiftManager::ReceivePaid(const std::string& productId) {
  const auto* row = FindRow<DREndlessGift>([&](const auto& gift) { return gift.ProductIdAndroid == productId; });
  return row ? ReceiveReward({row, RewardsOf(*row, Position().Model().CycleNum)}) : GrantedRewards();
}

}  // namespace game
