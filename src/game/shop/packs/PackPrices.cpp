/*
 * Filters the product table down to what suits the player and remembers which key a pack with
 * several prices is sold under. The media group separates payers from others, and the RFM group
 * picks the price. InitPackModel rebuilds PackModels in the save, RefreshGroupByOpen updates an
 * entry and GetNowProductKey reads it. Until InitPackModel has run, the latter two work on
 * whatever the save holds.
 */
#include "game/shop/packs/PackPrices.h"

#include "engine/base/values/Contains.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/player/profile/RFMHelper.h"
#include "game/shop/PurchaseProxy.h"

namespace game {
namespace {

// For whom a row is meant, and when the player's price may change.
enum MediaGroup { ForPayers = 1, ForOthers };
enum PriceChange { AtLogin = 1, AtOnce };

bool IsForGroup(const DRMergePurchaseItem& row, int group) {
  return engine::Contains(row.RFM_id, group);
}

bool IsForPrice(const DRMergePurchaseItem& row) {
  const RFMHelper& group = RFMHelper::Instance();
  // AtLogin compares with the group noted at login, so the price holds while the player's group
  // changes; AtOnce follows the current group. Rows with another timing suit everyone.
  switch (row.PriceChangeTiming) {
    case AtLogin:
      return IsForGroup(row, group.LoginRFM());
    case AtOnce:
      return IsForGroup(row, group.GetRFMGroupId());
    default:
      return true;
  }
}

}  // namespace

std::string PackPrices::GetProductName(ProductName name) {
  // Indexed by ProductName, so both must keep the same order. A value outside the list gives "".
  constexpr const char* kNames[] = {"Common Pack", "Common Pack IAA", "Starter Pack", "Value Gem Bundle",
                                    "Value Energy Bundle"};
  const auto number = static_cast<size_t>(name);
  return number < std::size(kNames) ? kNames[number] : "";
}

engine::OrderedMap<std::string, engine::OrderedMap<std::string, const DRMergePurchaseItem*>>
PackPrices::GetGroupedGoods() {
  engine::OrderedMap<std::string, engine::OrderedMap<std::string, const DRMergePurchaseItem*>> groups;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) groups[row->ProductName][row->ProductKey] = row;
  return groups;
}

void PackPrices::InitPackModel() {
  auto& packs = Shop().Model().PackModels;
  packs.Clear();
  for (const auto& [name, rows] : GetGroupedGoods()) {
    // A name with a single key has no price to choose, so it gets no model and GetNowProductKey
    // returns "" for it.
    if (rows.Count() < 2) continue;
    PackModel& pack = packs[name];
    for (const auto& [key, row] : rows) {
      pack.ProductKeys.push_back(key);
      // The first key that fits the group wins. If none fits, NowProductKey stays empty.
      if (pack.NowProductKey.empty() && IsForGroup(*row, RFMHelper::Instance().GetRFMGroupId())) {
        pack.NowProductKey = key;
      }
    }
  }
  Shop().Save();
}

void PackPrices::RefreshGroupByOpen(const std::string& productName) {
  PackModel* pack = Shop().Model().PackModels.Find(productName);
  if (!pack) return;
  for (const DRMergePurchaseItem* row : DataTableUtils::GetPurchaseItems(productName)) {
    // A price fixed at login must not move during play, so the search ends at the first such row.
    // Otherwise the last row that fits wins, not the first as in InitPackModel.
    if (row->PriceChangeTiming == AtLogin) return;
    if (IsForGroup(*row, RFMHelper::Instance().GetRFMGroupId())) pack->NowProductKey = row->ProductKey;
  }
}

std::string PackPrices::GetNowProductKey(const std::string& productName) {
  const PackModel* pack = Shop().Model().PackModels.Find(productName);
  return pack ? pack->NowProductKey : "";
}

bool PackPrices::IsForMedia(const DRMergePurchaseItem& row, bool pays) {
  // Only the opposite group is shut out, so a row with any other value, such as 0, is sold to
  // both.
  return row.MediaGroup != (pays ? ForOthers : ForPayers);
}

PackPrices::Groups PackPrices::GetPurchaseItems(const MergeItemsFilter& filter) {
  const bool pays = CampaignHelper::Instance().IsCppUser();
  return GetPurchaseItems([&](const DRMergePurchaseItem& row) {
    if (!IsForMedia(row, pays) || (filter.AndOtherChecks && !filter.AndOtherChecks(row))) return false;
    // The price test is skipped if the filter turns it off or excepts the name; then all prices of
    // the pack are listed.
    return !filter.CheckRFM || filter.IsExceptedRFM(row.ProductName) || IsForPrice(row);
  });
}

PackPrices::Groups PackPrices::GetPurchaseItems(const std::function<bool(const DRMergePurchaseItem&)>& preCheck) {
  Groups groups;
  for (const DRMergePurchaseItem* row : All<DRMergePurchaseItem>()) {
    // The group is created only when a row passes, so no group is ever empty and callers may use
    // front().
    if (preCheck(*row)) groups[row->ProductName].push_back(row);
  }
  return groups;
}

}  // namespace game
