#include "game/ui/counters/StoreDoor.h"

#include <cstddef>
#include <memory>

#include "game/analytics/TLog.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/player/profile/MergePurchaseInitData.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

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
  return ProxyManager::Get<UserProxy>()->Model().DiamondCount >= kMany;
}

}  // namespace

void OpenStoreFrom(StoreDoor way) {
  const Door& door = kDoors[static_cast<size_t>(way)];
  const auto request = std::make_shared<MergePurchaseInitData>();
  request->TargetModule = door.module;
  request->TargetModuleTip = door.pointsAtModule;
  request->DefaultTab = way == StoreDoor::Shop && HasManyDiamonds() ? MergePurchaseInitData::Tab::Diamond : door.tab;
  request->OpenFrom = door.from;
  UIExtension::OpenUIForm(UIFormType::MergePurchaseDialog, request, true);
  TLog::StoreImpression(door.impression);
  TLog::ThinkingShopShow(door.shown, "", "MergePurchaseDialog", door.from);
}

}  // namespace game
