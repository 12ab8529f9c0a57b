#include "game/passes/DailyRewardHelper.h"

#include "game/core/StandIn.h"

namespace game {

bool DailyRewardHelper::CheckShouldShow() {
  StandIn();
  return false;
}

void DailyRewardHelper::CheckShouldShowOnMainUIOpen() {
  StandIn();
}

}  // namespace game
