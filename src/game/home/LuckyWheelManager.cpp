#include "game/home/LuckyWheelManager.h"

#include "game/core/StandIn.h"

namespace game {

bool LuckyWheelManager::IsLuckyWheelEntryShow() {
  StandIn();
  return false;
}

bool LuckyWheelManager::LuckyWheelIsEnter() {
  StandIn();
  return false;
}

}  // namespace game
