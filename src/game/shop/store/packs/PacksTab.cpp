#include "game/shop/store/packs/PacksTab.h"

#include <algorithm>

#include "game/core/utils/TimeUtils.h"
#include "game/data/DataTableUtils.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

using Rows = std::vector<const DRMergePurchaseItem*>;

bool IsShown(const engine::Ref<CommonPackerModule>& slot) {
  return slot->Object().Active();
}

// Returns the packs that have a card here, the most important first.
Rows PacksForSale() {
  const auto isInStore = [](const DRMergePurchaseItem& row) {
    return (row.ShopShowType == 1 || row.ShopShowType == 2) && !CommonPacks::IsCommonPack(row);
  };
  Rows packs;
  for (const auto& [name, rows] :
       PackPrices::GetPurchaseItems(PackPrices::MergeItemsFilter{.AndOtherChecks = isInStore})) {
    packs.insert(packs.end(), rows.begin(), rows.end());
  }
  if (const DRMergePurchaseItem* common = CommonPacks::Offered()) packs.push_back(common);
  std::stable_sort(packs.begin(), packs.end(),
                   [](const auto* a, const auto* b) { return a->PackPriority > b->PackPriority; });
  return packs;
}

Rows Gifts() {
  Rows gifts;
  for (const char* key : PackSales::kGiftBundles) {
    if (const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(key)) gifts.push_back(row);
  }
  return gifts;
}

}  // namespace

void PacksTab::Load() {
  Fill(packs_, PacksForSale());
  Fill(gifts_, Gifts());
}

void PacksTab::Fill(Slots& slots, const Rows& rows) {
  while (slots.size() < rows.size()) {
    slots.emplace_back(PackSlot->Object().CopyTo(Content()).Get<CommonPackerModule>());
  }
  while (slots.size() > rows.size()) {
    slots.back()->Object().Destroy();
    slots.pop_back();
  }
  for (size_t i = 0; i < rows.size(); ++i) slots[i]->SetData(*rows[i]);
}

void PacksTab::Refresh() {
  for (const auto& slot : packs_) slot->Refresh();
  for (const auto& slot : gifts_) slot->Refresh();
  for (const auto& gem : Gems) gem->Refresh();
  DoubleGemTip->SetActive(std::any_of(Gems.begin(), Gems.end(), [](const auto& gem) { return gem->DoubleGem(); }));
  const auto gift = std::find_if(gifts_.begin(), gifts_.end(), IsShown);
  SpecialGiftModule->SetActive(gift != gifts_.end());
  if (gift != gifts_.end()) {
    SpecialGiftCountDown->SetText(TimeUtils::FormatActivityTime(PackSales::GetCountDown((*gift)->ProductKey())));
  }
  PutInOrder();
}

void PacksTab::PutInOrder() {
  int index = 0;
  const auto put = [&index](engine::SceneObject& module) {
    if (module.SiblingIndex() != index) module.SetSiblingIndex(index);
    ++index;
  };
  const auto best = std::find_if(packs_.begin(), packs_.end(), IsShown);
  if (best != packs_.end()) put((*best)->Object());
  put(*DiamondModule);
  for (auto slot = packs_.begin(); slot != packs_.end(); ++slot) {
    if (slot != best) put((*slot)->Object());
  }
  put(*SpecialGiftModule);
  for (const auto& slot : gifts_) put(slot->Object());
}

const engine::SceneObject* PacksTab::FindModule(PurchaseModule module) const {
  return module == PurchaseModule::Gem ? DiamondModule.Get() : nullptr;
}

}  // namespace game
