#include "game/merge/board/rules/boxes/TreasurePool.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>
#include <utility>

#include "engine/base/run/Log.h"
#include "engine/base/run/Random.h"
#include "engine/base/values/Contains.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeProxy.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/boxes/Tickets.h"
#include "game/player/saving/ProxyManager.h"

namespace game::Boxes {
namespace {

using Rows = std::vector<const DRMergeItem*>;

// Returns whether the item belongs to the box: "A1" boxes give "A2" and "A3" items.
bool IsInFamilyOf(const DRMergeItem& item, const DRMergeItem& box) {
  const std::string &id = item.ConfigId, &boxId = box.ConfigId;
  return id.size() > 1 && !boxId.empty() && id[0] == boxId[0] && id[1] > '1' && id[1] <= '9';
}

// Returns the rows of the boxes that are movable on the board or stored.
Rows OwnBoxes() {
  Rows rows;
  const auto add = [&](const MergeItemStatusModel& item) {
    if (item.IsEmpty() || item.itemType >= MergeItemType::BoxTypeMax || !item.itemMoveable) return;
    const DRMergeItem* row = ItemConfig::GetMergeItem(item);
    const DRMergeBox* box = BoxConfig::GetMergeBox(item);
    const bool givesNothing = box && box->CreatedItems.empty();
    if (row && !givesNothing && !engine::Contains(rows, row)) rows.push_back(row);
  };
  const MergeModel& owned = ProxyManager::Get<MergeProxy>()->Model();
  for (const MergeItemModel& cell : owned.items) add(*cell.itemStatus);
  for (const ItemRecord& item : owned.storedItems) add(*item);
  return rows;
}

template <class Test>
Rows ItemsOf(const Rows& boxes, Test&& test) {
  return All<DRMergeItem>([&](const DRMergeItem& item) {
    return test(item) &&
           std::any_of(boxes.begin(), boxes.end(), [&](const auto* box) { return IsInFamilyOf(item, *box); });
  });
}

// Returns "" if none of the player's boxes has a matching item.
std::string GetTreasureBoxMergeItem(const std::string& poolId) {
  constexpr int kRare = 3;
  constexpr std::string_view kPlainBox = "1", kHidden = "999";
  const Vector2Int wanted = DataTableUtils::ParseVector2Int(poolId, '_');
  Rows boxes = OwnBoxes();
  std::erase_if(boxes, [&](const DRMergeItem* box) { return box->BigType != kPlainBox; });
  const Rows fitting = ItemsOf(boxes, [&](const DRMergeItem& item) {
    return item.Level == wanted.y && item.Rare == (wanted.x == kRare) && item.BigType != kHidden;
  });
  if (!fitting.empty()) return fitting[engine::Random::Instance().Range(0, std::ssize(fitting))]->ConfigId;
  engine::Log::Error("[Error] treasure has not content:" + poolId);
  return "";
}

std::vector<std::string> MakePool(const DRMergeBox& box) {
  std::vector<std::string> pool;
  for (std::string& entry : engine::Split(box.CreatedItems, ',')) {
    std::string configId = ItemConfig::GetMergeItem(entry) ? std::move(entry) : GetTreasureBoxMergeItem(entry);
    if (!configId.empty()) pool.push_back(std::move(configId));
  }
  return pool;
}

engine::PerRun<std::map<int, std::vector<std::string>>> shownPools;
engine::PerRun<Rows> selectPool;

}  // namespace

void DefineTreasureBoxPoolByItem(MergeItemStatusModel& box) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (row && box.treasureItems.empty()) box.treasureItems = MakePool(*row);
}

void RepairTreasureBoxPool(MergeItemStatusModel& box) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(box);
  if (!row || box.treasureItems.size() >= engine::Split(row->CreatedItems, ',').size()) return;
  box.treasureItems.clear();
  DefineTreasureBoxPoolByItem(box);
}

const std::vector<std::string>& DefineAndGetTreasureBoxPool(int type, int level) {
  std::vector<std::string>& pool = (*shownPools)[level];
  const DRMergeItem* item = ItemConfig::GetMergeItem(type, level);
  const DRMergeBox* box = item ? BoxConfig::GetMergeBox(item->ConfigId) : nullptr;
  if (DataTableUtils::IsConfigNull(box, type, level)) return pool;
  if (pool.empty()) pool = MakePool(*box);
  return pool;
}

std::vector<std::string> ContentsOfNewTreasureBox(const DRMergeItem& box) {
  const auto shown = shownPools->find(box.Level);
  return shown == shownPools->end() ? std::vector<std::string>() : shown->second;
}

std::vector<double> GetProbabilityByTreasureBox(int type, int level) {
  const DRMergeItem* item = ItemConfig::GetMergeItem(type, level);
  const DRMergeBox* box = item ? BoxConfig::GetMergeBox(item->ConfigId) : nullptr;
  if (DataTableUtils::IsConfigNull(box, type, level)) return {};
  std::vector<double> chances;
  const std::vector<int>& weights = BoxConfig::GetBoxCreatedItemsWeight(*box, false);
  const double sum = std::accumulate(weights.begin(), weights.end(), 0.0);
  for (int weight : weights) chances.push_back(std::nearbyint(weight / sum * 1000) / 10);
  return chances;
}

// ---- piece selectors

std::vector<const DRMergeItem*>& GetSelectMergeItemList() {
  Rows& pool = *selectPool;
  const auto add = [&](const Rows& rows) {
    for (const DRMergeItem* row : rows) {
      if (!engine::Contains(pool, row)) pool.push_back(row);
    }
  };
  add(ItemsOf(OwnBoxes(), [](const DRMergeItem&) { return true; }));
  add(All<DRMergeItem>([](const DRMergeItem& item) { return item.IsPuablic; }));
  return pool;
}

std::vector<std::string> GetSelectMergeItemId(int refreshTime) {
  constexpr size_t kOffered = 3;
  const auto refreshes = std::min<size_t>(refreshTime, GetDiamondRefresh().size());
  Rows& candidates = GetSelectMergeItemList();
  std::vector<int> weights;
  for (const DRMergeItem* row : candidates) {
    weights.push_back(static_cast<int>(row->Weight * std::pow(row->DiamondCoefficient, refreshes + 1)));
  }
  std::vector<std::string> offered;
  while (offered.size() < kOffered) {
    const int pick = DrawTicket(weights);
    if (pick < 0) break;
    offered.push_back(candidates[pick]->ConfigId);
    candidates.erase(candidates.begin() + pick);
    weights.erase(weights.begin() + pick);
  }
  return offered;
}

std::vector<int> GetDiamondRefresh() {
  return DRCommonConfigHelper::SelectorRefreshPrices();
}

}  // namespace game::Boxes
