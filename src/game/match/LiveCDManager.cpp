#include "game/match/LiveCDManager.h"

#include "game/core/StandIn.h"

namespace game {

LiveCDManager::CDType LiveCDManager::Type() {
  StandIn();
  return CDTYPE_NONE;
}

int64_t LiveCDManager::SecondsLeft() {
  StandIn();
  return 0;
}

}  // namespace game
