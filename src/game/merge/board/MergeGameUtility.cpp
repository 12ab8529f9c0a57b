#include "game/merge/board/MergeGameUtility.h"

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/home/LuckyWheelManager.h"
#include "game/merge/board/BoardNeighbours.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

/// The dialogs for a player without energy.
struct EnergyPage {
  int form;
  const char* name;
  bool showsMore;  ///< also the way to the wheel, or packs
};
constexpr EnergyPage kPresent{UIFormType::MergeAddEnergyFreeDialog, "MergeAddEnergyFreeDialog", false};
constexpr EnergyPage kPlain{UIFormType::MergeAddEnergyNormalDialog, "MergeAddEnergyNormalDialog", false};
constexpr EnergyPage kWhole{UIFormType::MergeAddEnergyDialog, "MergeAddEnergyDialog", true};

const EnergyPage& PageFor(StoreSource source) {
  const bool isBeginner = User().MergeLevel() <= DRCommonConfigHelper::FreeEnergyLimitLevel();
  const bool presentsLeft = MergeAddEnergyFreeDialog::TimesTaken() < DRCommonConfigHelper::FreeEnergyLimitCount();
  if (isBeginner && presentsLeft) return kPresent;
  const bool hasMore = ABTestHelper::Instance().Game140() || LuckyWheelManager::IsLuckyWheelEntryShow();
  return source == StoreSource::AddEnergy && hasMore ? kWhole : kPlain;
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

void MergeGameUtility::ShowAddEnergyDialog(StoreSource source, const std::string& boxId) {
  const EnergyPage& page = PageFor(source);
  const auto data = std::make_shared<MergeAddEnergyDialog::Data>();
  data->source = source;
  data->source_box_id = boxId;
  data->page_type = page.name;
  data->is_drainage_open = page.showsMore;
  UIExtension::OpenUIForm(page.form, data, true);
}

int MergeGameUtility::ItemAdDiamondMax() {
  return ABTestHelper::Instance().IsAdAdjustExp() ? DataTableUtils::GetCommonConfigInt(53, 10)
                                                  : DataTableUtils::GetCommonConfigInt(52, 5);
}

}  // namespace game
