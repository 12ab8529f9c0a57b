#include "game/orders/MergeOrderProxy.h"

#include "game/core/StandIn.h"

namespace game {

std::string MergeOrderProxy::GetDynamicOrderNeedItemString(const DRMergeOrder&) {
  StandIn();
  return "";
}

bool MergeOrderProxy::HashDynamicInfo(int) {
  StandIn();
  return false;
}

int MergeOrderProxy::GetRewardCoin(const DRMergeOrder&) {
  StandIn();
  return 0;
}

}  // namespace game
