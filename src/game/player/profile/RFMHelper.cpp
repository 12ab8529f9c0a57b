#include "game/player/profile/RFMHelper.h"

#include <algorithm>
#include <cctype>
#include <optional>

#include "engine/base/run/Log.h"
#include "engine/base/text/Format.h"
#include "engine/base/text/Numbers.h"
#include "engine/base/text/Text.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/events/UserProperties.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/OrderRows.h"
#include "game/data/rows/ShopRows.h"
#include "game/data/rows/StartRows.h"
#include "game/player/profile/PurchaseModel.h"

namespace game {
namespace {

// Products for which older versions of the shop only kept the last purchase.
constexpr std::string_view kOldKeys[] = {"NewArtistPack", "MiniBundle",        "LuxuryBundle",
                                         "MegaBundle",    "SpecialArtistPack", "SpecialLimited-timeGift"};

// For how many days purchases count; nullopt if the row is missing from the table.
std::optional<int> Window() {
  constexpr int kRow = DRCommonConfigHelper::RFMDays.id;
  const DRCommonConfig* row = FindRow<DRCommonConfig>(kRow);
  const std::string text = row ? row->Data : "";
  const auto days = engine::TryParse<int>(text);
  if (!days) {
    engine::Log::Error(
        engine::Format("DRCommon data change int error id {0},data:{1}，set value default ：{2}", kRow, text, 0));
  }
  return row ? std::optional(days.value_or(0)) : std::nullopt;
}

struct Totals {
  int recency = 99'999;  // days
  int frequency = 0;
  double monetary = 0;
};

// Returns the price in dollars, or nullopt if the product is unknown or not sold for money.
std::optional<double> PriceOf(const std::string& key) {
  const DRMergePurchaseItem* row = DataTableUtils::GetPurchaseItem(key);
  if (!row) engine::Log::Warning("GetPurchaseItem modelItem.Key " + key);
  if (!row || row->PriceType != DRMergePurchaseItem::Money) return std::nullopt;
  return engine::ParseOr(row->Price, 0.0);
}

void Count(PurchaseItemModel& history, int window, Totals& totals) {
  const std::optional<double> price = PriceOf(history.Key);
  if (!price) return;
  std::vector<sys_seconds>& times = history.allPurchaseTimes;
  const bool old = engine::Contains(kOldKeys, history.Key);
  if (times.empty() && old && history.LastPurchaseTime > TimeUtils::kNever) times.push_back(history.LastPurchaseTime);
  if (times.empty()) totals.recency = std::min(totals.recency, TimeUtils::DaysSince(history.LastPurchaseTime));
  for (const sys_seconds time : times) {
    // The time may lie in the future, if the clock was ahead at the purchase.
    const int days = std::max(TimeUtils::DaysSince(time), 0);
    totals.recency = std::min(totals.recency, days);
    if (days > window) continue;
    ++totals.frequency;
    totals.monetary += *price;
  }
}

bool IsDigit(char letter) {
  return std::isdigit(static_cast<unsigned char>(letter)) != 0;
}

double Bound(const std::string& text) {
  const auto bound = engine::TryParse<double>(text);
  if (!bound) engine::Log::Error(engine::Format("DRMergeRFM data error ,float.TryParse {0}", text));
  return bound.value_or(0);
}

}  // namespace

bool InRange(std::string_view range, double value) {
  const bool withLower = range.starts_with('['), withUpper = range.ends_with(']');
  std::string_view bare = range;
  if (!bare.empty() && !IsDigit(bare.front())) bare.remove_prefix(1);
  if (!bare.empty() && !IsDigit(bare.back())) bare.remove_suffix(1);
  const std::vector<std::string> parts = engine::Split(bare, ',');
  if (parts.size() < 2) {
    engine::Log::Error(engine::Format("DRMergeRFM data error ,can not split to array {0}={1}", range, bare));
    return false;
  }
  const double lower = Bound(parts[0]), upper = std::max(lower, Bound(parts[1]));
  return value >= lower && value <= upper && (value != lower || withLower) && (value != upper || withUpper);
}

void RFMHelper::Init() {
  current_ = kDefaultGroup;
  ReCalcGroup();
  atLogin_ = current_;
}

void RFMHelper::ReCalcGroup() {
  const std::optional<int> window = Window();
  if (!window) return;
  Totals totals;
  for (const auto& history : Purchases()) Count(*history, *window, totals);
  const DRMergeRFM* row = FindRow<DRMergeRFM>([&](const DRMergeRFM& one) {
    return InRange(one.Recency, totals.recency) && InRange(one.Frequency, totals.frequency) &&
           InRange(one.Monetary, totals.monetary);
  });
  if (!row) return;
  SetRFMManually(atLogin_, row->RFM_ID);
  TLog::ThinkingUserUserRfm(current_);
}

void RFMHelper::SetRFMManually(int atLogin, int current) {
  atLogin_ = atLogin;
  current_ = current == 0 ? kDefaultGroup : current;
}

}  // namespace game
