/*
 * Prepares the offer of the gold row before the dialog's opening animation: it names the product
 * to Sell, shows the first paid reward of level 1 and the price, and reports the showing to
 * analytics.
 */
#include "game/passes/season/dialogs/PassUnlockDialog.h"

#include "engine/base/text/Numbers.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/core/utils/TimeUtils.h"
#include "game/passes/season/SeasonFlow.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

void PassUnlockDialog::BeforeScaleAnimation(const engine::Value&) {
  Sell(SeasonFlow::GoldRowProductId(), edition_.gold);
  const RewardList first = PassOf(edition_).Levels().Rewards(1, TrackSide::Paid);
  // Without a paid reward at level 1, the icon and number stay as they were.
  if (!first.empty()) {
    rewardIcon->SetSprite(RewardHelper::GetRewardSpriteIcon(first.front().ConfigId));
    rewardNum->SetText("x" + engine::ToText(first.front().Num));
  }
  priceText->SetText(SeasonFlow::GoldRowPrice());
  TLog::StoreShowNew(edition_.unlockName + engine::ToText(TimeUtils::GetTimeStampMilSeconds()),
                     TLog::StoreShowSourceFrom::GamePassUnlockBtn);
}

}  // namespace game
