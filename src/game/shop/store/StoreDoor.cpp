#include "game/shop/store/StoreDoor.h"

#include <cstddef>

#include "game/analytics/events/StoreEvents.h"
#include "game/shop/store/MergePurchaseDialog.h"

namespace game {
namespace {

using From = TLog::StoreShowSourceFrom;

struct Door {
  PurchaseModule module;
  MergePurchaseInitData::Tab tab;
  bool pointsAtModule;
  From from;
  int impression;  ///< what the records call this way in
  int shown;
};
constexpr Door kDoors[] = {
    {PurchaseModule::Gem, MergePurchaseInitData::Tab::Dollar, false, From::None, 4, 3},
    {PurchaseModule::Energy, MergePurchaseInitData::Tab::Diamond, true, From::EnergyCounter, 3, 2},
    {PurchaseModule::None, MergePurchaseInitData::Tab::Dollar, true, From::UIMainForm, 2, 1},
};

bool HasManyDiamonds() {
  constexpr int kMany = 100;
  return User().Model().DiamondCount >= kMany;
}

}  // namespace

void OpenStoreFrom(StoreDoor way) {
  const Door& door = kDoors[static_cast<size_t>(way)];
  const bool canPay = way == StoreDoor::Shop && HasManyDiamonds();
  MergePurchaseDialog::Open({.TargetModuleTip = door.pointsAtModule,
                             .TargetModule = door.module,
                             .DefaultTab = canPay ? MergePurchaseInitData::Tab::Diamond : door.tab,
                             .OpenFrom = door.from});
  TLog::StoreImpression(door.impression);
  TLog::ThinkingShopShow(door.shown, "", "MergePurchaseDialog", door.from);
}

}  // namespace game
