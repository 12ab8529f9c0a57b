#include "game/merge/board/rules/Merging.h"

#include <algorithm>

#include "engine/base/values/Contains.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/TesterLog.h"
#include "game/core/utils/StringUtils.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/player/energy/PowerProxy.h"
#include "game/player/energy/PowerScenes.h"

namespace game::Merging {
namespace {

bool IsBall(const MergeItemStatusModel& item) {
  return item.itemType == MergeItemType::MagicBall;
}

// Returns the item whose next level the merge creates, or nullptr if the two don't merge.
const MergeItemStatusModel* Growing(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) {
  if (dragged.IsEmpty() || target.IsEmpty() || dragged.itemBubble || target.itemBubble) return nullptr;
  if (IsPackedItem(dragged.itemType) || IsPackedItem(target.itemType)) return nullptr;
  if (!dragged.processingItemId.empty() || !target.processingItemId.empty()) return nullptr;
  if (!dragged.itemMoveable && !target.itemMoveable) return nullptr;
  const MergeItemStatusModel& growing = IsBall(dragged) ? target : dragged;
  if (IsBall(dragged) || IsBall(target)) {
    if (IsBall(growing) || growing.itemType <= MergeItemType::BoxTypeMax) return nullptr;
  } else if (dragged.itemType != target.itemType || dragged.itemLevel != target.itemLevel) {
    return nullptr;
  }
  return growing.itemLevel < ItemConfig::GetMaxLevel(growing.itemType) ? &growing : nullptr;
}

// Gives the player energy and takes it back at once, so that it is on record as the item's cost.
void AddAndSpend(MergeItemStatusModel& item, PowerSceneType source, CostPowerScene scene, int count,
                 const std::string& spentOn) {
  if (count < 1) return;
  PowerProxy& power = Power();
  power.AddPower(source, count, false);
  if (const auto spent = power.CostPower(scene, count, false, "", spentOn, true)) item.AddCostEnergy(*spent);
}

void AddCostOf(const MergeItemStatusModel& item, const MergeItemStatusModel& another, MergeItemStatusModel& result) {
  if (!item.itemMoveable) {
    AddAndSpend(result, PowerSceneType::GreyItem, CostPowerScene::GreyItem,
                ItemRules::GetItemPowerByLevel(item.itemLevel), ItemConfig::GetMergeItemStringId(item));
  } else if (!IsBall(item)) {
    result.AddCostEnergy(item.costEnergy);
  } else if (!IsCurrencyItem(another.itemType)) {
    AddAndSpend(result, PowerSceneType::Magic, CostPowerScene::Magic, ItemRules::GetItemPowerByLevel(another.itemLevel),
                ItemConfig::GetMergeItemStringId(another));
  }
}

// Returns how many items a box gives in its life, or 0 if there is no limit.
int LifeOf(const MergeItemStatusModel& item) {
  const DRMergeBox* row = BoxConfig::GetMergeBox(item);
  return row ? std::max(BoxConfig::GetBoxLife(*row), 0) : 0;
}

// Returns the damage that leaves the box the same share of its life as another one that has lost `lost` of `life`.
// Rounds the life left up.
int ScaleDamage(const MergeItemStatusModel& box, int life, int lost) {
  const int own = LifeOf(box), left = std::max(life - lost, 0);
  return own == 0 || life == 0 ? 0 : own - (left * own + life - 1) / life;
}

// Returns the item that an order needs: this one or one of the next three levels. nullptr if there is none.
const DRMergeItem* FindAskedFor(const DRMergeItem& first) {
  constexpr int kLevels = 4;
  const std::vector<std::string> needed = BoardHooks::Instance().NeededItems();
  for (int level = first.Level; level < first.Level + kLevels; ++level) {
    const DRMergeItem* row = ItemConfig::GetMergeItem(first.ItemType, level);
    if (row && engine::Contains(needed, row->ConfigId)) return row;
  }
  return nullptr;
}

void CheckPreOrder(const DRMergeItem& merged) {
  if (!ABTestHelper::Instance().IsPreOrderExp()) return;
  const DRMergeItem* next = ItemConfig::GetMergeItem(merged.ItemType, merged.Level + 1);
  if (!next || next->IsPreOrder != 1) return;
  if (const DRMergeItem* asked = FindAskedFor(*next)) {
    return DebugLog("{0} show order already has:{1}⬆⬆{2}", StringUtil::AddGreenColor("[PreOrder]"), next->ConfigId,
                    asked->ConfigId);
  }
  BoardHooks::Instance().PreOrderMayBeShown(next->ConfigId);
}

}  // namespace

bool CanMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) {
  return Growing(dragged, target) != nullptr;
}

ItemRecord TryMerge(const MergeItemStatusModel& dragged, const MergeItemStatusModel& target) {
  const MergeItemStatusModel* growing = Growing(dragged, target);
  if (!growing) return nullptr;
  return MakeItem(growing->itemType, growing->itemLevel + 1, MergeItemSource::Merge, TDGetSourceKey::MergeSpecial);
}

void AddCostEnergyOnMerge(MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                          const MergeItemStatusModel& target) {
  AddCostOf(dragged, target, result);
  AddCostOf(target, dragged, result);
}

void AddWorthAsEnergy(MergeItemStatusModel& item, PowerSceneType source, CostPowerScene scene) {
  AddAndSpend(item, source, scene, ItemRules::GetItemPowerByLevel(item.itemLevel),
              ItemConfig::GetMergeItemStringId(item));
}

int DamageAfterMerge(const MergeItemStatusModel& result, const MergeItemStatusModel& dragged,
                     const MergeItemStatusModel& target) {
  if (result.itemType != MergeItemType::TreasureBox) return 0;
  return ScaleDamage(result, 2 * LifeOf(dragged), dragged.boxLifeDamage + target.boxLifeDamage);
}

void CheckFirstMergeRecord(std::string_view configId) {
  const std::string key = "FirstMerge_" + std::string(configId);
  engine::Settings& settings = engine::Settings::Instance();
  if (settings.GetInt(key) != 0) return;
  settings.SetInt(key, 1);
  if (const DRMergeItem* merged = ItemConfig::GetMergeItem(configId)) CheckPreOrder(*merged);
}

}  // namespace game::Merging
