/*
 * Collects the config ids of items on the board and in storage that can be given away in an order.
 * The levels wanted by shown and queued orders are gathered first, and each item is then checked
 * against them and against a coin limit taken from the price of the next task. What passes is
 * sorted by age before the cheapest items are dropped, because that step relies on the sorting to
 * spare the older of two equals. The limit on the number comes last and so cuts off the newest.
 */
#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <optional>
#include <set>

#include "game/data/DRCommonConfigHelper.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/TaskTerms.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/BoxItemRules.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/orders/MergeOrderProxy.h"
#include "game/player/saving/ProxyManager.h"

// Finds items of the player that an order can take without getting in the way of other orders.
namespace game {
namespace {

// The levels that orders ask for, by item type.
using WantedLevels = std::map<int, std::set<int>>;

struct SpareItem {
  std::string configId;
  int coins = 0;
  engine::DateTime made;
};

WantedLevels CalcOrderStatus(const OrderLine& line) {
  WantedLevels wanted;
  const auto add = [&](const DRMergeOrder* order) {
    for (const std::string& need : MergeOrderProxy::NeedsOf(*order)) {
      if (const DRMergeItem* item = ItemConfig::GetMergeItem(need)) wanted[item->ItemType].insert(item->Level);
    }
  };
  const MergeOrderProxy::Rows &shown = line.OrderShownNextFrame(), &queue = line.OrderQueueToBeShowSoon();
  std::for_each(shown.begin(), shown.end(), add);
  // Only the first few orders of the queue count. A negative setting is raised to 0 before it
  // becomes a size_t, where it would turn into a huge number.
  const auto count = std::min<size_t>(std::max(DRCommonConfigHelper::DDO_HandleOrderCount(), 0), queue.size());
  std::for_each(queue.begin(), queue.begin() + static_cast<int>(count), add);
  return wanted;
}

bool BelongsToSideStory(int type) {
  return (type >= 136 && type <= 142 && type != MergeItemType::ActivitySpring) ||
         type == MergeItemType::BranchStoryBox || type == MergeItemType::BranchStoryBoxB;
}

// Returns whether an order will soon ask for something that this item can be merged into.
bool IsNeededSoon(const DRMergeItem& item, const WantedLevels& wanted) {
  const auto levels = wanted.find(item.ItemType);
  if (levels == wanted.end()) return false;
  // If the two settings are 1 and 2, an item of level 3 is needed for a wanted level 4 or 5, but
  // not for 3 or 6. Testing the nearest level is enough, since the others are higher still.
  const auto nearest = levels->second.lower_bound(item.Level + DRCommonConfigHelper::DDO_ItemLevelDiffMin());
  return nearest != levels->second.end() && *nearest <= item.Level + DRCommonConfigHelper::DDO_ItemLevelDiff();
}

// Returns nothing if the item is needed, can't be ordered or costs more than that.
std::optional<SpareItem> CheckIfMatching(const MergeItemStatusModel& item, const WantedLevels& wanted, int maxCoins) {
  const DRMergeItem* row = item.itemMoveable && !item.itemBubble ? ItemConfig::GetMergeItem(item) : nullptr;
  if (!row || ItemRules::IsBox(*row) || IsPropItem(row->ItemType) || BelongsToSideStory(row->ItemType)) return {};
  if (BoxItemRules::GetBoxTypeByItemType(row->ItemType) == 0 || IsNeededSoon(*row, wanted)) return {};
  const float value = MergeItemUtils::GetItemCurrentValue(row->ItemType, row->Level);
  const int coins = MergeOrderRules::GetCoinRewardByValue(value);
  // The value is tested as well, because even a worthless item counts for at least 1 coin.
  if (value <= 0 || coins > maxCoins) return {};
  return SpareItem{row->ConfigId, coins, item.CreateTime};
}

// Removes the cheapest items until all together cost no more than that. Of equally cheap ones, the newest goes first.
void RemoveMinCoinItemFromBack(std::vector<SpareItem>& spares, int maxCoins) {
  const auto cheaper = [](const SpareItem& a, const SpareItem& b) { return a.coins < b.coins; };
  int coins =
      std::accumulate(spares.begin(), spares.end(), 0, [](int sum, const SpareItem& item) { return sum + item.coins; });
  while (coins > maxCoins && !spares.empty()) {
    // Searching backwards finds the last of several equals, which is the newest if the list is
    // sorted by age. With coins 5, 3, 3, 8 and a limit of 15, the second 3 goes first (19 to 16),
    // then the other one (13).
    const auto cheapest = std::min_element(spares.rbegin(), spares.rend(), cheaper);
    coins -= cheapest->coins;
    spares.erase(std::next(cheapest).base());
  }
}

}  // namespace

int NextTaskCost(int otherwise) {
  const DRTaskList* next = BoardHooks::Instance().NextTask();
  return next ? TaskTerms::GetUnlockCost(*next) : otherwise;
}

DirectDoneMergeOrderMgr::ConfigIds DirectDoneMergeOrderMgr::GetBoardItemsForDirectDoneMergeOrder() {
  constexpr float kPartOfTaskPrice = 1.1f;
  // Rounds up: a price of 15 gives 16.5 and so a limit of 17. Without a next task the limit is 0,
  // which rules out every item.
  const int maxCoins = static_cast<int>(std::ceil(kPartOfTaskPrice * static_cast<float>(NextTaskCost(0))));
  const WantedLevels wanted = CalcOrderStatus(orders_.Line());
  std::vector<SpareItem> spares;
  const auto consider = [&](const MergeItemStatusModel& item) {
    if (auto spare = CheckIfMatching(item, wanted, maxCoins)) spares.push_back(std::move(*spare));
  };
  const MergeModel& owned = ProxyManager::Get<MergeProxy>()->Model();
  for (const MergeItemModel& cell : owned.items) {
    if (!cell.blocked && !cell.IsEmpty()) consider(*cell.itemStatus);
  }
  for (const ItemRecord& item : owned.storedItems) consider(*item);

  std::stable_sort(spares.begin(), spares.end(),
                   [](const SpareItem& a, const SpareItem& b) { return a.made < b.made; });
  RemoveMinCoinItemFromBack(spares, maxCoins);
  // Can only shorten the list. A setting of 0 or less empties it.
  spares.resize(std::min<size_t>(spares.size(), std::max(DRCommonConfigHelper::DDO_BestFitLimitCount(), 0)));
  ConfigIds ids;
  for (SpareItem& spare : spares) ids.push_back(std::move(spare.configId));
  return ids;
}

}  // namespace game
