/*
 * Lists the packs for the pages, finds the product each one sells at the moment, and opens its
 * dialog. All() gathers and sorts the rows, and ForButtons() keeps those with a picture for which
 * OnSale() finds a product. A listed common pack can stand for another size, so Open() needs the
 * row that OnSale() returned, not the listed one.
 */
#include "game/shop/packs/PackOffers.h"

#include <algorithm>
#include <memory>

#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackPrices.h"
#include "game/shop/packs/PackRules.h"
#include "game/shop/packs/PackSales.h"
#include "game/shop/packs/dialogs/PackDialog.h"
#include "game/ui/UIExtension.h"

namespace game {

PackOffers::Packs PackOffers::All() {
  constexpr int kPack = 3;
  const auto groups = PackPrices::GetPurchaseItems({.AndOtherChecks = [](const DRMergePurchaseItem& row) {
    return row.BigType == kPack && row.PopupType != 0 && !row.ProductName.empty();
  }});
  Packs packs;
  for (const auto& [name, rows] : groups) {
    const bool common = CommonPacks::IsCommonPack(*rows.front());
    // A group is created with its first row, so front() and begin() + 1 are valid here.
    packs.insert(packs.end(), rows.begin(), common ? rows.begin() + 1 : rows.end());
  }
  std::stable_sort(packs.begin(), packs.end(),
                   [](const auto* a, const auto* b) { return a->PackPriority > b->PackPriority; });
  return packs;
}

const DRMergePurchaseItem* PackOffers::OnSale(const DRMergePurchaseItem& pack) {
  // The listed row is replaced by the size on offer, which may have another key and price.
  if (CommonPacks::IsCommonPack(pack)) return CommonPacks::Offered();
  const bool isBundle = pack.ProductKey == PackSales::kGiftBundles[0];  // it stands for all three
  // The first bundle counts as sold while any of the three is, even if it is itself sold out.
  const bool isSold = isBundle ? PackSales::IsSpecialOfferPackerEnable() : PackSales::PackerShow(pack.ProductKey);
  return isSold && PackRules::MayShowOnPages(pack) ? &pack : nullptr;
}

PackOffers::Packs PackOffers::ForButtons() {
  Packs packs = All();
  std::erase_if(packs, [](const auto* pack) { return pack->PackIconPic.empty() || !OnSale(*pack); });
  return packs;
}

void PackOffers::Open(const DRMergePurchaseItem& row, int why, TLog::StoreShowSourceFrom openFrom) {
  using Place = PackDialogData::Place;
  const bool isAtBoard = openFrom == TLog::StoreShowSourceFrom::MergeUIIcon;
  const PackDialogData data{row.ProductKey, openFrom, isAtBoard ? Place::MergeSceneGiftList : Place::DoNotCare};
  UIExtension::OpenUIForm(PackDialog::FormIdOf(row), std::make_shared<PackDialogData>(data), true);
  PackDialog::ReportOpened(row, why, openFrom);
  // Restarts the pause that PackEntries::OfferAfterCounter waits for, whatever the reason for
  // opening this dialog.
  PackSales::SetBackMainTime();
}

}  // namespace game
