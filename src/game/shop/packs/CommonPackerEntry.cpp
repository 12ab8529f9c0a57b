#include "game/shop/packs/CommonPackerEntry.h"

#include "game/core/StandIn.h"

namespace game {

void CommonPackerEntry::Init(const DRMergePurchaseItem& row, bool isMainShow, TLog::StoreShowSourceFrom openFrom) {
  row_ = &row;
  isMainShow_ = isMainShow;
  openFrom_ = openFrom;
  RefreshButton();
}

void CommonPackerEntry::RefreshButton() {
  StandIn();
  Object().SetActive(false);
}

bool CommonPackerEntry::CheckFirstOpen() {
  StandIn();
  return false;
}

bool CommonPackerEntry::ShowGiftPackerPopDialogWhenBackFormMerge() {
  StandIn();
  return false;
}

bool CommonPackerEntry::ShowPopDialogOnNoEnergyOrDiamond() {
  StandIn();
  return false;
}

}  // namespace game
