#pragma once

#include <string>

#include "game/analytics/events/SourceKeys.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/merge/board/rows/GameConfig.h"

namespace game {

/// Returns a new item that can be moved.
inline ItemRecord New(const DRMergeItem& row) {
  return MakeItem(row.ItemType, row.Level, MergeItemSource::Other, TDGetSourceKey::Other);
}
/// Takes a config id such as "A2_03".
inline ItemRecord New(const std::string& configId) {
  return New(*ItemConfig::GetMergeItem(configId));
}

}  // namespace game
