#include <algorithm>
#include <iterator>
#include <optional>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/install/CampaignHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/profile/UserProxy.h"
#include "game/shop/PurchaseProxy.h"
#include "game/shop/packs/CommonPacks.h"
#include "game/shop/packs/PackRules.h"

namespace game {
namespace {

// For whom a row is meant, and when the player's price may change.
enum MediaGroup { ForPayers = 1, ForOthers };
enum PriceChange { AtLogin = 1, AtOnce };

const std::vector<const DRMergePurchaseItem*>& AllRows() {
  return All<DRMergePurchaseItem>();
}

bool IsForGroup(const DRMergePurchaseItem& row, int group) {
  return std::find(row.RFM_id.begin(), row.RFM_id.end(), group) != row.RFM_id.end();
}

bool IsForPrice(const DRMergePurchaseItem& row) {
  const RFMHelper& group = RFMHelper::Instance();
  switch (row.PriceChangeTiming) {
    case AtLogin:
      return IsForGroup(row, group.LoginRFM());
    case AtOnce:
      return IsForGroup(row, group.GetRFMGroupId());
    default:
      return true;
  }
}

bool IsForMedia(const DRMergePurchaseItem& row, bool pays) {
  return row.MediaGroup != (pays ? ForOthers : ForPayers);
}

// Returns the place of the current chapter in the player's story line, or -1.
int ChapterPlace(const UserModel& user) {
  const std::vector<int>& line = user.StoryLineConfig;
  const auto found = std::find(line.begin(), line.end(), user.ChapterID);
  return found == line.end() ? -1 : static_cast<int>(found - line.begin());
}

// Returns nullopt if there are fewer than `count` numbers, or anything else among them.
std::optional<std::vector<int>> Numbers(std::string_view text, size_t count) {
  std::vector<int> numbers;
  for (const std::string& part : engine::Split(text, ',')) {
    const auto number = engine::TryParse<int>(part);
    if (!number) return std::nullopt;
    numbers.push_back(*number);
  }
  return numbers.size() < count ? std::nullopt : std::optional(std::move(numbers));
}

bool WasBoughtIn(const PackWindow& window, PurchaseItemModel& record) {
  TimeUtils::TimePassed(record.LastPurchaseTime);  // corrects a purchase in the future
  return TimeUtils::ToLocal(record.LastPurchaseTime) >= window.start;
}

}  // namespace

// ---- prices

std::string PurchaseProxy::GetProductName(ProductName name) {
  constexpr const char* kNames[] = {"Common Pack", "Common Pack IAA", "Starter Pack", "Value Gem Bundle",
                                    "Value Energy Bundle"};
  return kNames[static_cast<size_t>(name)];
}

void PurchaseProxy::InitPackModel() {
  Groups groups;
  for (const DRMergePurchaseItem* row : AllRows()) groups[row->ProductName].push_back(row);
  auto& packs = Model().PackModels;
  packs.Clear();
  for (const auto& [name, rows] : groups) {
    if (rows.size() < 2) continue;
    PackModel& pack = packs[name];
    for (const DRMergePurchaseItem* row : rows) {
      pack.ProductKeys.push_back(row->ProductKey);
      if (pack.NowProductKey.empty() && IsForGroup(*row, RFMHelper::Instance().GetRFMGroupId())) {
        pack.NowProductKey = row->ProductKey;
      }
    }
  }
  Save();
}

void PurchaseProxy::RefreshGroupByOpen(const std::string& productName) {
  PackModel* pack = Model().PackModels.Find(productName);
  if (!pack) return;
  for (const DRMergePurchaseItem* row : DataTableUtils::GetPurchaseItems(productName)) {
    if (row->PriceChangeTiming == AtLogin) return;
    if (IsForGroup(*row, RFMHelper::Instance().GetRFMGroupId())) pack->NowProductKey = row->ProductKey;
  }
}

std::string PurchaseProxy::GetNowProductKey(const std::string& productName) const {
  const PackModel* pack = Model().PackModels.Find(productName);
  return pack ? pack->NowProductKey : "";
}

PurchaseProxy::Groups PurchaseProxy::GetPurchaseItems(const MergeItemsFilter& filter) {
  const bool pays = CampaignHelper::Instance().IsCppUser();
  const auto& forAll = filter.ExceptedRFM;
  Groups groups;
  for (const DRMergePurchaseItem* row : AllRows()) {
    const bool anyPrice = !filter.CheckRFM || std::find(forAll.begin(), forAll.end(), row->ProductName) != forAll.end();
    if (!IsForMedia(*row, pays) || (filter.AndOtherChecks && !filter.AndOtherChecks(*row))) continue;
    if (anyPrice || IsForPrice(*row)) groups[row->ProductName].push_back(row);
  }
  return groups;
}

// ---- times

bool PurchaseProxy::CheckConditionTypeInExcel(const DRMergePurchaseItem& row) {
  enum Condition { Level = 1, Chapter, Shortage, ShortageOrLevel };
  constexpr size_t kNumberCounts[] = {0, 1, 1, 3, 4};
  if (row.ConditionType < Level || row.ConditionType > ShortageOrLevel) return false;
  const auto data = Numbers(row.ConditionData, kNumberCounts[row.ConditionType]);
  if (!data) {
    engine::Log::Error(engine::Format("MergePurchaseItem {0}: the condition \"{1}\" is not one of type {2}", row.Id,
                                      row.ConditionData, row.ConditionType));
    return false;
  }
  const UserProxy& user = User();
  if (row.ConditionType == Chapter) return ChapterPlace(user.Model()) >= data->at(0);
  const int level = user.MergeLevel();
  if (row.ConditionType == Level) return level >= data->at(0);
  const bool isShort = Power().PowerCount() <= data->at(1) || user.Model().DiamondCount <= data->at(2);
  return (level >= data->at(0) && isShort) || (row.ConditionType == ShortageOrLevel && level >= data->at(3));
}

bool PurchaseProxy::CheckIfFirstOpen(const DRMergePurchaseItem& row, local_seconds now) {
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  if (record.OpenTime != TimeUtils::kNever || !PackTimes(row).MayOpen(now)) return false;
  if (!CheckConditionTypeInExcel(row) || !PackRules::MayOpen(row)) return false;
  record.OpenTime = now;
  if (row.ProductKey == kGiftBundles[0]) {
    for (const char* bundle : kGiftBundles) GetPurchaseItemModel(bundle).OpenTime = now;
  }
  Save();
  return true;
}

bool PurchaseProxy::HasAll(const DRMergePurchaseItem& row, local_seconds now) {
  if (row.PurchaseTimes <= 0) return false;
  if (CommonPacks::IsCommonPack(row)) return CommonPacks::HasAll(row);
  const PackTimes times(row);
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  if (times.IsForGood() || times.IsOnce()) return record.PurchaseTimes >= row.PurchaseTimes;
  const std::optional<PackWindow> window = times.At(record.OpenTime, now);
  return window && WasBoughtIn(*window, record) && record.OneRoundPurchaseTimes >= row.PurchaseTimes;
}

bool PurchaseProxy::CanPackerEnable(const DRMergePurchaseItem& row, local_seconds now) {
  const PackTimes times(row);
  if (times.IsForGood()) CheckIfFirstOpen(row, now);
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  if (record.OpenTime == TimeUtils::kNever || HasAll(row, now)) return false;
  if (times.IsForGood()) return true;

  const std::optional<PackWindow> window = times.At(record.OpenTime, now);
  if (!window) return false;
  if (times.IsOnce()) return window->Left(now) >= 0;
  if (window->Left(now) < 1) return false;
  if (!WasBoughtIn(*window, record) && record.OneRoundPurchaseTimes != 0) {
    record.OneRoundPurchaseTimes = 0;
    Save();
  }
  return true;
}

std::optional<PackWindow> PurchaseProxy::GetOpenTime(std::string_view productKey, local_seconds now) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  return row ? PackTimes(*row).At(GetPurchaseItemModel(*row).OpenTime, now) : std::nullopt;
}

int64_t PurchaseProxy::GetCountDown(std::string_view productKey, local_seconds now) {
  const std::optional<PackWindow> window = GetOpenTime(productKey, now);
  return window ? window->Left(now) : 0;
}

bool PurchaseProxy::PackerShow(std::string_view productKey, local_seconds now) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  if (!row || !IsForMedia(*row, ABTestHelper::Instance().Game140())) return false;
  if (CommonPacks::IsCommonPack(*row)) return CommonPacks::Offered() != nullptr;
  return CanPackerEnable(*row, now) && CheckConditionTypeInExcel(*row) && PackRules::MaySell(*row);
}

bool PurchaseProxy::IsSpecialOfferPackerEnable() {
  return std::any_of(std::begin(kGiftBundles), std::end(kGiftBundles),
                     [this](const char* key) { return PackerShow(key); });
}

}  // namespace game
