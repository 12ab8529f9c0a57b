#pragma once

#include "game/merge/board/records/MergeItemStatusModel.h"

/// What diamonds do for a thing: they buy what floats in a bubble, end a rest, and free what is grey.
namespace game::Prices {

/// The full price; 0 where there is nothing to pay for.
int GetDiamondPrice(const MergeItemStatusModel& item);
int GetBubbleDiamondPrice(const MergeItemStatusModel& bubble);
/// What it costs now: half as much when half the rest is over, and each ad that was seen for a bubble takes off its
/// share.
int GetRealDiamondPrice(const MergeItemStatusModel& item);

/// Up to this price an ad does as well.
int ItemAdDiamondMax();

enum class ADWatchType {
  NoAd,
  Once,
  IpuExpTwo,  ///< several, one after the other
};
/// How ads pay such a price. `ipuExpGroup` is that of a bubble.
ADWatchType AdsFor(int price, int ipuExpGroup = 0);
/// A bubble that takes several ads.
bool IsIpuExpBubble(const MergeItemStatusModel& item);
/// An ad does as well now.
bool NeedShowAdBtn(const MergeItemStatusModel& item);

}  // namespace game::Prices
