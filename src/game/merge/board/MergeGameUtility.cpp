#include "game/merge/board/MergeGameUtility.h"

#include "engine/store/Settings.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/StandIn.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// Whoever knows the lucky wheel is offered it too.
bool IsLuckyWheelEntryShow() {
  StandIn();
  return false;
}

}  // namespace

int MergeGameUtility::GetPowerTotal() {
  const PowerProxy* power = ProxyManager::Get<PowerProxy>();
  int total = power ? power->PowerCount() : 0;
  for (const std::string& configId : BoardNeighbours::Instance().WaitingRewards()) {
    if (configId == "I1_01") total += DRCommonConfigHelper::EnergyBoxTransformVal();
  }
  return total;
}

int MergeGameUtility::AddEnergyForm() {
  const int claimed = engine::Settings::Instance().GetInt("merge_game_free_energy");
  const bool isBeginner = ProxyManager::Get<UserProxy>()->MergeLevel() <= DRCommonConfigHelper::FreeEnergyLimitLevel();
  if (isBeginner && claimed < DRCommonConfigHelper::FreeEnergyLimitCount()) return UIFormType::MergeAddEnergyFreeDialog;
  const bool hasWheel = ABTestHelper::Instance().Game140() || IsLuckyWheelEntryShow();
  return hasWheel ? UIFormType::MergeAddEnergyDialog : UIFormType::MergeAddEnergyNormalDialog;
}

int MergeGameUtility::ItemAdDiamondMax() {
  return ABTestHelper::Instance().IsAdAdjustExp() ? DataTableUtils::GetCommonConfigInt(53, 10)
                                                  : DataTableUtils::GetCommonConfigInt(52, 5);
}

}  // namespace game
