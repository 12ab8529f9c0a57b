#include "game/merge/board/MergeGameUtility.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

int MergeGameUtility::GetPowerTotal() {
  const PowerProxy* power = ProxyManager::Get<PowerProxy>();
  int total = power ? power->PowerCount() : 0;
  for (const std::string& configId : BoardNeighbours::Instance().WaitingRewards()) {
    if (configId == "I1_01") total += DRCommonConfigHelper::EnergyBoxTransformVal();
  }
  return total;
}

int MergeGameUtility::ItemAdDiamondMax() {
  return ABTestHelper::Instance().IsAdAdjustExp() ? DRCommonConfigHelper::ItemAdDiamondsInExperiment()
                                                  : DRCommonConfigHelper::ItemAdDiamonds();
}

}  // namespace game
