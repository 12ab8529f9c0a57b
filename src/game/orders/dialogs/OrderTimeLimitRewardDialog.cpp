/*
 * Looks up the order whose id the dialog was opened with, fills in its reward items and starts a
 * countdown that closes the dialog.
 */
#include "game/orders/dialogs/OrderTimeLimitRewardDialog.h"

#include "engine/base/run/Log.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"

namespace game {

engine::Value OrderTimeLimitRewardDialog::Sample() {
  constexpr int kOrderWithTwoRewards = 100034;
  Orders().GetOrderData(kOrderWithTwoRewards, true);
  return kOrderWithTwoRewards;
}

void OrderTimeLimitRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  // Without an id the lookup uses 0, and a failed lookup closes the dialog before the row is
  // dereferenced.
  const DRMergeOrder* order = OrderConfig::Get(userData.Get<int>().value_or(0));
  if (!order) {
    engine::Log::Error("OrderTimeLimitRewardDialog params error");
    return UGuiForm::Close();
  }
  FillRewards(*order, *ItemTemplate, *Rewards);
  TxtCountdown->Follow([order] { return OrderTerms::GetTimeRewardLeftSeconds(*order); }, [this] { Close(); });
}

}  // namespace game
