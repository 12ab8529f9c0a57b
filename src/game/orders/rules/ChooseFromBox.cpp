/*
 * Decides between a rare and a common item, reads the matching items of the player's box and takes
 * the one nearest to the wanted value. Each choice made by GetItemByBox goes into a history per
 * box type, kept in the orders model. IsCreateRareItem compares that history with the box's own
 * share of rare items and moves the chance for the next choice. OnShowNormalOrder adds the items
 * of orders with fixed needs to the same history. The share of rare items in the orders on show
 * can still turn a rare choice into a common one.
 */
#include <algorithm>
#include <cmath>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Format.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/orders/OrderTerms.h"
#include "game/player/profile/UserProxy.h"

// Chooses an item from a box that matches the value an order needs. Orders ask for rare items about as often as the
// box gives them.
namespace game {
namespace {

namespace Common = DRCommonConfigHelper;

// Finds the range that contains `share` and returns its value. "0,0.34,0;0.34,1.01,0.7" has two ranges, with the
// values 0 and 0.7.
std::optional<float> InRanges(const std::string& ranges, float share) {
  // A range includes its start but not its end, which is why the last one in the example ends at
  // 1.01: a share of exactly 1 still falls into it. A share of 0.5 gives 0.7 there, and a share
  // outside all ranges gives nullopt, which the callers here read as a chance of 0.
  for (const engine::Vec3& range : DataTableUtils::ParseVector3Array(ranges, ';', ',')) {
    if (range.x <= share && share < range.y) return range.z;
  }
  return std::nullopt;
}

bool Happens(float chance) {
  return chance > engine::Random::Instance().GetFloat();
}

// Returns the item closest to the value, or the first one if two are equally close.
std::optional<MergeItemUtils::ItemValue> Nearest(const std::vector<MergeItemUtils::ItemValue>& values, float value) {
  std::optional<MergeItemUtils::ItemValue> nearest;
  for (const MergeItemUtils::ItemValue& one : values) {
    // Items worth 0 can't be chosen, so a list with nothing else gives no result, just like an
    // empty one, and GetItemByBox uses its fallback.
    if (one.value == 0) continue;
    if (!nearest || std::abs(one.value - value) < std::abs(nearest->value - value)) nearest = one;
  }
  return nearest;
}

}  // namespace

MergeOrderRules::ItemValue MergeOrderRules::GetItemByBox(int boxType, float value) {
  bool rare = false;
  // Sets `rare` to the final decision, which is false if a rare choice was turned into a common
  // one.
  const std::optional<std::vector<ItemValue>> values = ReadBoxValues(boxType, rare);
  if (!values) {
    engine::Log::Error(engine::Format(
        "GetItemByBox() Failed for ReadBoxValues() return null. boxType: {0}, itemValue: {1}, bRareItem: {2}", boxType,
        value, rare));
  }
  const std::optional<ItemValue> found = values ? Nearest(*values, value) : std::nullopt;
  if (!found) {
    engine::Log::Error(
        engine::Format("GetItemByBox() Failed! boxType: {0}, itemValue: {1}, bRareItem: {2}, lstCount: {3}", boxType,
                       value, rare, values ? values->size() : 0));
  }
  const ItemValue item = found.value_or(kFallbackItem);
  // The fallback goes into the history too, and counts as common: `rare` stays true only if the
  // list has a rare item worth more than 0, and then Nearest finds one.
  if (BoxRareItemInfo* info = GetBoxRareItemInfo(boxType)) info->Add(rare, ItemRules::GetItemPowerByLevel(item.level));
  return item;
}

std::optional<std::vector<MergeOrderRules::ItemValue>> MergeOrderRules::ReadBoxValues(int boxType, bool& rare) {
  const std::string configId = GetBoxConfigIds(boxType);
  const DRMergeBox* box = BoxConfig::GetMergeBox(configId);
  if (configId.empty()) {
    engine::Log::Error(
        engine::Format("{0} GetBoxConfigIds() Failed! boxType: {1}, configId: {2}", kTag, boxType, configId));
  }
  // No box row means no result at all, while a box whose items were all removed still gives an
  // empty list. The caller logs these cases separately.
  if (!box) return std::nullopt;
  const auto read = [&](bool rareOnes) {
    std::vector<ItemValue> values = MergeItemUtils::ParseBoxRow(boxType, *box, rareOnes);
    // Removes the items listed in Delete, compared by type and level. An empty piece or an id
    // without a row removes nothing.
    for (const std::string& never : engine::Split(box->Delete, ',')) {
      const DRMergeItem* item = never.empty() ? nullptr : ItemConfig::GetMergeItem(never);
      std::erase_if(
          values, [=](const ItemValue& one) { return item && one.type == item->ItemType && one.level == item->Level; });
    }
    return values;
  };
  rare = IsCreateRareItem(boxType, *box);
  if (rare) {
    std::vector<ItemValue> values = read(true);
    const bool hasRareItems =
        std::any_of(values.begin(), values.end(), [](const ItemValue& one) { return one.value > 0; });
    const float shown = GetCurrentShowOrdersRareItemRate();
    // The more rare items the shown orders already ask for, the more the configured odds can
    // matter here. If a share of 0.5 maps to 0.7, about 70% of the rare choices become common. A
    // share without a range keeps the rare item.
    if (hasRareItems && !Happens(InRanges(Common::RareReplacementOdds(), shown).value_or(0))) return values;
    // The caller logs this flag and adds it to the history, so it has to match the common items
    // returned below.
    rare = false;
  }
  return read(false);
}

// Returns the player's highest box of this type. Logs an error if there is none.
std::string MergeOrderRules::GetBoxConfigIds(int boxType) const {
  const std::string configId = MergeItemUtils::GetBoxConfigIds(boxType);
  if (configId.empty()) {
    const std::vector<int>& tasks = User().Model().FinishTaskIDs;
    engine::Log::Error(
        engine::Format("GetBoxConfigIds() Missing Box({0}) on board & Stored & Reward. orderId: {1}, "
                       "userChapterId: {2}, lastFinishedTaskId: {3}",
                       boxType, orderId_, User().Model().ChapterID, tasks.empty() ? -1 : tasks.back()));
  }
  return configId;
}

// Decides whether to ask for a rare item. If orders have asked for too few so far, that becomes more likely, and the
// other way round.
bool MergeOrderRules::IsCreateRareItem(int boxType, const DRMergeBox& box) {
  const auto* row = FindRow<DRMBoxRareItemWeight>([=](const auto& one) { return one.ItemType == boxType; });
  BoxRareItemInfo* info = row ? GetBoxRareItemInfo(boxType) : nullptr;
  if (!info) {
    engine::Log::Error(engine::Format("{0} IsCreateRareItem() Missing MBoxRareItemWeight Config({1})", kTag, boxType));
    return false;
  }
  // Turns a weight for rare items into a chance against the Normal weight. With Normal 90 and
  // RareMin 10, the chance can't be pushed below 10 / 100 = 0.1.
  const auto part = [=](int rare) { return static_cast<float>(rare) / static_cast<float>(rare + row->Normal); };
  const float boxRate = GetBoxRareItemRate(box), askedRate = info->HistoryRareRate();
  // The chance is kept between calls and moves by one factor per call. It stops at the RareMin
  // part on the way down and at the RareMax part on the way up, and equal rates leave it as it is.
  if (boxRate < askedRate) info->RareItemRate = std::max(info->RareItemRate * row->RareDown, part(row->RareMin));
  if (boxRate > askedRate) info->RareItemRate = std::min(info->RareItemRate * row->RareUp, part(row->RareMax));
  if (!Happens(info->RareItemRate)) return false;
  // A second draw, which can only turn rare into common. It doesn't change the stored chance.
  const auto turnsCommon = InRanges(row->Adjust, GetCurrentShowOrdersRareItemRate());
  return !Happens(turnsCommon.value_or(0));
}

// Returns the share of rare items in what the box gives. Each item counts as the level 1 items it is worth.
float MergeOrderRules::GetBoxRareItemRate(const DRMergeBox& box) {
  // The share is worked out once per box id. The new entry starts at 0 and gets its real value at
  // the end, so later calls return at once.
  const auto [known, isNew] = boxRareRates_.try_emplace(box.Id);
  if (!isNew) return known->second;
  float rare = 0, all = 0;
  const std::vector<std::string> items = engine::Split(box.CreatedItems, ',');
  // Stops at the shorter of the two columns, so an item without a weight is left out.
  for (size_t i = 0; i < std::min(items.size(), box.CreatedItemsWeight.size()); ++i) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(items[i]);
    if (!item) continue;
    // For example, a common item with weight 30 and power 1 adds 30, and a rare one with weight 10
    // and power 2 adds 20. The share is then 20 / 50 = 0.4.
    const auto power = static_cast<float>(box.CreatedItemsWeight[i] * ItemRules::GetItemPowerByLevel(item->Level));
    all += power;
    if (item->Rare) rare += power;
  }
  return known->second = all > 0 ? rare / all : 0;
}

// Returns a pointer into the orders model, so changes made through it go straight into the stored
// history. An entry is created on first use, and a box type without a row in the weight table gets
// nullptr.
BoxRareItemInfo* MergeOrderRules::GetBoxRareItemInfo(int boxType) {
  const std::string key = engine::ToText(boxType);
  if (BoxRareItemInfo* info = orders_.Model().dicRareInfo.Find(key)) return info;
  const auto* row = FindRow<DRMBoxRareItemWeight>([=](const auto& one) { return one.ItemType == boxType; });
  if (DataTableUtils::IsConfigNull(row, boxType)) return nullptr;
  BoxRareItemInfo& info = orders_.Model().dicRareInfo[key];
  // The first chance comes straight from the weights: Rare 20 and Normal 80 give 0.2.
  info.RareItemRate = static_cast<float>(row->Rare) / static_cast<float>(row->Normal + row->Rare);
  orders_.Save();
  return &info;
}

float MergeOrderRules::GetCurrentShowOrdersRareItemRate() const {
  int rare = 0, all = 0;
  for (const DRMergeOrder* order : orders_.Line().LastShowOrders()) {
    // The order being filled must not influence its own choice, and orders that aren't ready yet
    // don't count.
    if (order->OrderId == orderId_ || !OrderTerms::IsOrderReady(*order)) continue;
    for (const std::string& configId : MergeOrderProxy::NeedsOf(*order)) {
      const DRMergeItem* item = ItemConfig::GetMergeItem(configId);
      // A need without an item row counts as common, since it still raises `all`. One rare item
      // among three needs gives about 0.33.
      rare += item && item->Rare;
      ++all;
    }
  }
  return all == 0 ? 0 : static_cast<float>(rare) / static_cast<float>(all);
}

void MergeOrderRules::OnShowNormalOrder(const DRMergeOrder& order) {
  // GetItemByBox adds the items it chooses by itself, so adding a dynamic order's items here would
  // count them twice.
  if (OrderTerms::IsDynamicOrder(order.NeedItemsStr)) return;
  for (const std::string& need : engine::Split(order.NeedItemsStr, ',')) {
    const DRMergeItem* item = ItemConfig::GetMergeItem(need);
    const int boxType = item ? BoxItemRules::GetBoxTypeByItemType(item->ItemType) : 0;
    // An unknown item leads to box type 0 and so to no info, which is what makes it possible to
    // use `item` on the next line without another check.
    BoxRareItemInfo* info = boxType == 0 ? nullptr : GetBoxRareItemInfo(boxType);
    if (info) info->Add(item->Rare, ItemRules::GetItemPowerByLevel(item->Level));
  }
}

int MergeOrderRules::GetCoinRewardByValue(float value) {
  const float ofCoin = Common::ValueOfCoin();
  // Rounds up and pays at least one coin: a value of 7 at 2 per coin gives 3.5, so 4 coins, and a
  // value of 0 gives 1. A configured coin value of 0 or less is replaced, as it can't be divided
  // by.
  return std::max(static_cast<int>(std::ceil(value / (ofCoin > 0 ? ofCoin : Common::ValueOfCoin.otherwise))), 1);
}

int MergeOrderRules::GetCoinRewardByConfigId(const std::string& configId) {
  return GetCoinRewardByValue(MergeItemUtils::GetItemCurrentValue(configId));
}

}  // namespace game
