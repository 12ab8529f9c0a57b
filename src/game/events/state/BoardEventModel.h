#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/events/state/ActivityStages.h"
#include "game/merge/board/records/MergeModel.h"

/// The saved state of events that are played on a board of their own.
namespace game {

/// An item that waits in the pile until the board has room.
struct CatFoodRewardItemData {
  FIELDS((std::string, configId), (MergeItemSource, mergeItemSource, MergeItemSource::Unknown),
         (TDGetSourceKey, createdFrom, kOtherSource), (std::string, createdFromDesc))
};

/// A reward that the player had not claimed when a run ended.
struct LeftReward {
  FIELDS((std::string, ConfigId), (int, Num), (MergeItemSource, Source, MergeItemSource::Unknown))
};

/// The current run of an event. It also holds the runs that have ended: see EndedRuns.h.
struct BoardEventModel {
  FIELDS((int, curLevel), (int, curExp), (std::vector<MergeItemModel>, items),
         (std::vector<CatFoodRewardItemData>, storedItems), (int, boxClickTime),  // paid taps since the last drop
         (std::vector<int>, lvReward),  // levels whose prize the player has claimed
         (int, curRefreshOrderCount),   // orders since the last one that paid cat food
         (ActivityStages, ActivityStageState), (sys_seconds, StartTimeStamp), (int, Id),
         (std::vector<LeftReward>, LeaveReward),  // of an ended run: what the player can claim
         (std::vector<BoardEventModel>, EndedRuns))

  bool HasRewards() const { return !LeaveReward.empty(); }
};

}  // namespace game
