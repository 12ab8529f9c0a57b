#include "game/shop/refill/ShowAddEnergyDialog.h"

#include <memory>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/passes/wheels/LuckyWheelManager.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/refill/MergeAddEnergyDialog.h"
#include "game/shop/refill/MergeAddEnergyFreeDialog.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// A dialog for a player without energy.
struct EnergyPage {
  int form;
  const char* name;
  bool showsMore;  // whether it also offers the wheel or packs
};
constexpr EnergyPage kPresent{UIFormType::MergeAddEnergyFreeDialog, "MergeAddEnergyFreeDialog", false};
constexpr EnergyPage kPlain{UIFormType::MergeAddEnergyNormalDialog, "MergeAddEnergyNormalDialog", false};
constexpr EnergyPage kFull{UIFormType::MergeAddEnergyDialog, "MergeAddEnergyDialog", true};

const EnergyPage& PageFor(StoreSource source) {
  const bool isBeginner = User().MergeLevel() <= DRCommonConfigHelper::FreeEnergyLimitLevel();
  const bool presentsLeft = MergeAddEnergyFreeDialog::TimesTaken() < MergeAddEnergyFreeDialog::FreeEnergyLimitCount();
  if (isBeginner && presentsLeft) return kPresent;
  const bool hasMore = ABTestHelper::Instance().Game140() || LuckyWheelManager::IsLuckyWheelEntryShow();
  return source == StoreSource::AddEnergy && hasMore ? kFull : kPlain;
}

}  // namespace

void ShowAddEnergyDialog(StoreSource source, const std::string& boxId) {
  const EnergyPage& page = PageFor(source);
  const auto data = std::make_shared<MergeAddEnergyDialog::Data>();
  data->source = source;
  data->source_box_id = boxId;
  data->page_type = page.name;
  data->is_drainage_open = page.showsMore;
  UIExtension::OpenUIForm(page.form, data, true);
}

}  // namespace game
