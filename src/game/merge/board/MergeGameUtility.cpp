#include "game/merge/board/MergeGameUtility.h"

#include "game/core/StandIn.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

int MergeGameUtility::GetPowerTotal() {
  StandIn();
  const PowerProxy* power = ProxyManager::Get<PowerProxy>();
  return power ? power->PowerCount() : 0;
}

}  // namespace game
