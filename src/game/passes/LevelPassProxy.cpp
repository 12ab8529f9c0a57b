#include "game/passes/LevelPassProxy.h"

#include "game/core/StandIn.h"

namespace game {

bool LevelPassProxy::CheckLevelPassActivityOpen() {
  StandIn();
  return false;
}

bool LevelPassProxy::HasWaitingReward() {
  StandIn();
  return false;
}

bool LevelPassProxy::GuideWaits() {
  StandIn();
  return false;
}

}  // namespace game
