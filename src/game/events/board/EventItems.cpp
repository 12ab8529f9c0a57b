#include "game/events/board/EventItems.h"

#include "game/analytics/events/SourceKeys.h"
#include "game/events/state/BoardEvent.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {

std::vector<std::string> EventItems::AddActivityItem() {
  std::vector<std::string> items;
  for (BoardEvent* event : BoardEvent::All()) {
    if (auto item = event->Drop()) items.push_back(std::move(*item));
  }
  return items;
}

bool EventItems::AddActivityItemWithConfigId(const std::string& configId, int count, const std::string& orderType) {
  const DRMergeItem* row = ItemConfig::GetMergeItem(configId);
  for (BoardEvent* event : BoardEvent::All()) {
    if (!row || row->ItemType != event->Kind().itemType) continue;
    if (event->CanGetItem()) {
      event->AddNewItemToStoredList({configId, MergeItemSource::Order, TDGetSourceKey::OrderReward, orderType}, count);
    }
    return true;
  }
  return false;
}

}  // namespace game
