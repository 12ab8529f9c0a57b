#include "game/shop/PurchaseProxy.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/store/Settings.h"
#include "game/analytics/records/Facts.h"
#include "game/data/DataTableUtils.h"
#include "game/player/PlayerHooks.h"
#include "game/player/days/DailyManager.h"
#include "game/player/profile/Payer.h"
#include "game/player/profile/RFMHelper.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/saving/ProxyManager.h"
#include "game/shop/offers/DailyOffers.h"
#include "game/shop/packs/PackSales.h"

namespace game {
namespace {

constexpr int kSpecialOffers = 1, kEnergy = 2;

}  // namespace

// Only an existing saved game can contain old stamps.
PurchaseProxy::PurchaseProxy() : PurchaseProxy(engine::Settings::Instance().Has(kName)) {}

PurchaseProxy::PurchaseProxy(bool returning) : ModelProxy(kName) {
  if (returning) MoveOldStamps();
}

void PurchaseProxy::MoveOldStamps() {
  PurchaseModel& model = Model();
  // Restart the gift bundles, but only once. Otherwise their countdown would restart with each start of the game.
  if (model.SpecialGiftDate != PurchaseModel::kBundlesMoved) {
    model.SpecialGiftDate = PurchaseModel::kBundlesMoved;
    for (const char* key : PackSales::kGiftBundles) GetPurchaseItemModel(key).OpenTime = TimeUtils::kNever;
  }
  const std::pair<const char*, local_seconds> stamps[] = {
      {"NewArtistPack", GetPurchaseItemModel("NewArtistPack").FirstShownTime},
      {"SpecialArtistPack", model.InfiniteEnergyTimestamp},
      {PackSales::kLimitedGift, model.LimitedGiftTimestamp},
  };
  for (const auto& [key, stamp] : stamps) {
    PurchaseItemModel& record = GetPurchaseItemModel(key);
    if (record.OpenTime == TimeUtils::kNever) record.OpenTime = stamp;
  }
  Save();
}

void PurchaseProxy::OnRegister() {
  DailyManager::Instance().DayChanged.Add(engine::On<&PurchaseProxy::ResetEnergey>(this));
  RFMHelper::Instance().Purchases = [this] { return Model().PurchaseItems; };
  Facts& facts = Facts::Instance();
  PlayerHooks::Instance().NoAdsPurchased = [] { return HasPurchasedProduct("DisableAds"); };
  PlayerHooks::Instance().IsEndTimeLimit = PackSales::IsEndTimeLimit;
  facts.Provide("total_pay", Payer::TotalPayment);
  facts.Provide("total_pay_num", Payer::TotalPurchaseTimes);
  facts.Provide("dailyoffer_item_list", DailyOffers::OfferList);
}

// ---- records

std::shared_ptr<PurchaseItemModel> PurchaseProxy::FindRecord(std::string_view productKey) const {
  const auto& records = Model().PurchaseItems;
  const auto found =
      std::find_if(records.begin(), records.end(), [&](const auto& record) { return record->Key == productKey; });
  return found == records.end() ? nullptr : *found;
}

PurchaseItemModel& PurchaseProxy::RecordOf(std::string_view productKey, int module) {
  if (const auto existing = FindRecord(productKey)) return *existing;
  auto& records = Model().PurchaseItems;
  records.push_back(std::make_shared<PurchaseItemModel>());
  records.back()->Key = productKey;
  records.back()->PurchaseModule = module;
  Save();
  return *records.back();
}

PurchaseItemModel& PurchaseProxy::GetPurchaseItemModel(const DRMergePurchaseItem& row) {
  return RecordOf(row.ProductKey, row.Module);
}

PurchaseItemModel& PurchaseProxy::GetPurchaseItemModel(std::string_view productKey) {
  if (const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey)) return GetPurchaseItemModel(*row);
  engine::Log::Error(engine::Format("the shop has no product \"{0}\"", productKey));
  unknown_ = {};
  unknown_.PurchaseModule = kSpecialOffers;
  return unknown_;
}

float PurchaseProxy::GetPrice(const DRMergePurchaseItem& row) const {
  const std::vector<std::string> prices = engine::Split(row.Price, ',');
  const auto record = FindRecord(row.ProductKey);
  const auto bought = static_cast<size_t>(std::max(0, record ? record->PurchaseTimes : 0));
  return engine::ParseOr(prices[std::min(bought, prices.size() - 1)], 0.0f);
}

void PurchaseProxy::OnPurchaseSuccess(const DRMergePurchaseItem& row) {
  ProxyManager::Get<StatusProxy>()->Model().PurchaseSave.AddBuyHistory(row.ProductName, row.ProductKey);
  RefreshEnergySection();
  const sys_seconds now = TimeUtils::GetTimeStampSeconds();
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  ++record.PurchaseTimes;
  ++record.OneRoundPurchaseTimes;
  record.LastPurchaseTime = now;
  record.allPurchaseTimes.push_back(now);
  Model().AllPurchaseTimes = Payer::TotalPurchaseTimes();
  RFMHelper::Instance().ReCalcGroup();
  UnifiedData(row.ProductKey);
  Save();
}

void PurchaseProxy::UnifiedData(std::string_view productKey) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(productKey);
  const PackModel* pack = row ? Model().PackModels.Find(row->ProductName) : nullptr;
  if (!pack) return;
  const PurchaseItemModel& bought = GetPurchaseItemModel(*row);
  for (const std::string& key : pack->ProductKeys) {
    if (key == productKey || !DataTableUtils::GetPurchaseItem(key)) continue;
    PurchaseItemModel& other = GetPurchaseItemModel(key);
    other.PurchaseTimes = bought.PurchaseTimes;
    other.FirstShownTime = bought.FirstShownTime;
    other.OneRoundPurchaseTimes = bought.OneRoundPurchaseTimes;
    other.OpenTime = bought.OpenTime;
    if (key != "NewArtistPack") other.LastPurchaseTime = bought.LastPurchaseTime;
  }
}

bool PurchaseProxy::HasPurchasedProduct(std::string_view productKey) {
  const auto record = Shop().FindRecord(productKey);
  return record && record->PurchaseTimes > 0;
}

bool PurchaseProxy::HasPurchasedAnyProduct() {
  return Payer::IsIAPPurchasedUser();
}

void PurchaseProxy::RefreshEnergySection() {
  bool anyOld = false;
  for (const auto& record : Model().PurchaseItems) {
    const sys_seconds last = record->LastPurchaseTime;
    if (record->PurchaseModule != kEnergy || last == TimeUtils::kNever || !TimeUtils::IsNewDay(last)) continue;
    record->PurchaseTimes = 0;
    record->LastPurchaseTime = TimeUtils::kNever;
    anyOld = true;
  }
  if (anyOld) Save();
}

void PurchaseProxy::ResetEnergey() {
  for (const char* key : {"Energy100", "EnergyChest"}) GetPurchaseItemModel(key).PurchaseTimes = 0;
  Save();
}

}  // namespace game
