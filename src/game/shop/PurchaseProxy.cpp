#include "game/shop/PurchaseProxy.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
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
  // The gift bundles are offered anew after each start of the game.
  model.SpecialGiftDate = "1970-01-01";
  for (const char* key : PackSales::kGiftBundles) GetPurchaseItemModel(key).OpenTime = TimeUtils::kNever;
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
  PlayerHooks::Instance().HasPurchasedAnyProduct = HasPurchasedAnyProduct;
  PlayerHooks::Instance().IsEndTimeLimit = PackSales::IsEndTimeLimit;
  facts.Provide("total_pay", Payer::TotalPayment);
  facts.Provide("total_pay_num", Payer::TotalPurchaseTimes);
  facts.Provide("dailyoffer_item_list", DailyOffers::MakeDailyofferItemList);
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

PurchaseItemModel& PurchaseProxy::GetPurchaseItemModel(const DRPurchaseItemBase& row) {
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

void PurchaseProxy::OnItemShown(const DRMergePurchaseItem& row) {
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  if (record.FirstShownTime != TimeUtils::kNever) return;
  record.FirstShownTime = TimeUtils::NowTimeStamp();
  Save();
}

int64_t PurchaseProxy::GetItemShownTime(const DRMergePurchaseItem& row, local_seconds now) {
  PurchaseItemModel& record = GetPurchaseItemModel(row);
  if (record.FirstShownTime == TimeUtils::kNever || record.FirstShownTime > now) {
    record.FirstShownTime = now;
    Save();
  }
  return (now - record.FirstShownTime).count();
}

void PurchaseProxy::OnPurchaseSuccess(const DRMergePurchaseItem& row) {
  ProxyManager::Get<StatusProxy>()->Model().PurchaseSave.AddBuyHistory(row.ProductName, row.ProductKey);
  Book(GetPurchaseItemModel(row), row.PriceType);
}

void PurchaseProxy::OnPurchaseSuccess(const DRPurchaseItemBase& row) {
  Book(GetPurchaseItemModel(row), row.PriceType);
}

void PurchaseProxy::Book(PurchaseItemModel& record, int priceType) {
  RefreshEnergySection();
  const sys_seconds now = TimeUtils::GetTimeStampSeconds();
  ++record.PurchaseTimes;
  ++record.OneRoundPurchaseTimes;
  record.LastPurchaseTime = now;
  record.allPurchaseTimes.push_back(now);
  if (priceType == DRMergePurchaseItem::Money) ++Model().AllPurchaseTimes;
  RFMHelper::Instance().ReCalcGroup();
  UnifiedData(record.Key);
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
  return Shop().Model().AllPurchaseTimes > 0;
}

void PurchaseProxy::ConvertSpecialOfferTimestamp() {
  if (std::exchange(Model().SpecialOfferZeroHour, true)) return;
  sys_seconds& first = Model().SpecialOffersTimestamp;
  first = TimeUtils::ToUnix(engine::Clock::Instance().LocalAt(first).Date());
  Save();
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
  for (const DRPurchaseItemBase& row : GetAllPurchaseItemBase()) {
    if (row.ProductKey == "Energy100" || row.ProductKey == "EnergyChest") GetPurchaseItemModel(row).PurchaseTimes = 0;
  }
  Save();
}

}  // namespace game
