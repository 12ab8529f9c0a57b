#include "game/orders/dialogs/OrderTimeLimitRewardDialog.h"

#include "engine/base/run/Log.h"
#include "game/core/utils/TimeUtils.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"

namespace game {

engine::Value OrderTimeLimitRewardDialog::Sample() {
  constexpr int kWithTwoRewards = 100034;
  Orders().GetOrderData(kWithTwoRewards, true);
  return kWithTwoRewards;
}

void OrderTimeLimitRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const DRMergeOrder* order = OrderConfig::Get(userData.Get<int>().value_or(0));
  if (!order) {
    engine::Log::Error("OrderTimeLimitRewardDialog params error");
    return Close();
  }
  ShowTimeBonus(*order, *ItemTemplate, *Rewards);
  Start(Countdown(*order));
}

engine::Routine OrderTimeLimitRewardDialog::Countdown(const DRMergeOrder& order) {
  for (int64_t left = 0; (left = OrderTerms::GetTimeRewardLeftSeconds(order)) > 0;) {
    txtCountdown->SetText(TimeUtils::FormatActivityTime(left));
    co_await engine::Seconds(1);
  }
  Close();
}

}  // namespace game
