#include "game/passes/DailyBonusProxy.h"

#include "game/core/StandIn.h"

namespace game {

bool DailyBonusProxy::IsNewDay() {
  StandIn();
  return false;
}

}  // namespace game
