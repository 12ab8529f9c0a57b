#pragma once

#include <cstdint>

#include "game/merge/board/records/MergeItemStatusModel.h"

/// What it costs in diamonds to buy the item in a bubble, end a cooldown or free a grey item.
namespace game::Prices {

/// Returns the full price, or 0 if there is nothing to pay for.
int GetDiamondPrice(const MergeItemStatusModel& item);
int GetBubbleDiamondPrice(const MergeItemStatusModel& bubble);
/// Returns the current price. It falls in step with the time left, and by a share for each ad that was watched for a
/// bubble.
int GetRealDiamondPrice(const MergeItemStatusModel& item);

/// Returns the highest price that an ad can replace.
int ItemAdDiamondMax();

enum class ADWatchType {
  NoAd,
  Once,
  IpuExpTwo,  ///< several ads in a row
};
/// Returns how many ads can replace the price. For a bubble, pass the IPUExpGroup of its data.
ADWatchType AdsFor(int price, int ipuExpGroup = 0);
/// Returns whether the item is in a bubble that takes several ads.
bool IsIpuExpBubble(const MergeItemStatusModel& item);
/// Returns whether the first of several ads was watched for this bubble, so that no time runs any more.
bool NeedUnlockByAd(const MergeItemStatusModel& item);
/// Returns what is left of a price when so much of the time is left.
int GetBoxLeftNeedCost(int64_t cd, int64_t totalCD, int price);
/// Returns whether an ad can replace the current price.
bool NeedShowAdBtn(const MergeItemStatusModel& item);

}  // namespace game::Prices
