#include "game/merge/board/rules/boxes/StoryItemGuarantee.h"

#include "game/analytics/events/BoardEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/data/DataTableUtils.h"
#include "game/data/FindRow.h"
#include "game/data/rows/BoardRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/merge/board/BoardHooks.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/merge/board/rules/ItemRules.h"
#include "game/merge/board/rules/boxes/Tickets.h"
#include "game/merge/board/storage/MergeStorageManager.h"
#include "game/player/profile/UserProxy.h"

namespace game::StoryItemGuarantee {
namespace {

struct Wanted {
  const DRMergePlotItemLimit* limit = nullptr;  // nullptr if no task is waiting
  std::string configId;
};

Wanted Find() {
  if (!ABTestHelper::Instance().IsOpenStoryBox()) return {};
  for (const DRTaskList* task : BoardHooks::Instance().CurrentTasks()) {
    const auto* limit = FindRow<DRMergePlotItemLimit>([&](const auto& row) { return row.TaskID == task->Id; });
    if (limit) return {limit, task->OtherCost};
  }
  return {};
}

}  // namespace

bool CheckNeedFloors() {
  return Find().limit != nullptr;
}

void StoryItemFloors(const MergeItemStatusModel& box, std::string& pick) {
  if (box.itemType != MergeItemType::ToolBox) return;
  const Wanted wanted = Find();
  const DRMergeItem* item = wanted.limit ? ItemConfig::GetMergeItem(wanted.configId) : nullptr;
  if (!item || User().Model().TaskCostStoryItemCount < wanted.limit->PlotBoxLimit) return;
  if (MergeStorageManager::Instance().GetSpecialStorageCount(wanted.configId) > 0 ||
      ItemRules::HasEnoughStoryItem(wanted.configId)) {
    return;
  }
  const int level = DrawTicket({100, 20}) + 1;
  const DRMergeItem* given = ItemConfig::GetMergeItem(item->ItemType, level);
  if (DataTableUtils::IsConfigNull(given, item->ItemType, level)) return;
  pick = given->ConfigId;
  TLog::ThinkingPlotlimitItemGet(engine::ToText(wanted.limit->Id), pick);
}

}  // namespace game::StoryItemGuarantee
