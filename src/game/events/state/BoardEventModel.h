#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/events/state/ActivityStages.h"
#include "game/merge/board/records/MergeModel.h"

/// What is saved of the events that are played on a board of their own.
namespace game {

/// A thing that waits beside the event's board until there is room.
struct CatFoodRewardItemData {
  FIELDS((std::string, configId), (MergeItemSource, mergeItemSource, MergeItemSource::Unknown),
         (TDGetSourceKey, createdFrom, kOtherSource), (std::string, createdFromDesc))
};

/// A prize that was left when the event ended.
struct LeftReward {
  FIELDS((std::string, ConfigId), (int, Num), (MergeItemSource, Source, MergeItemSource::Unknown),
         (int, RunId))  // of the run that has left it: if that goes on after all, it lies on its board again
};

struct BoardEventModel {
  FIELDS((int, curLevel), (int, curExp), (std::vector<MergeItemModel>, items),
         (std::vector<CatFoodRewardItemData>, storedItems), (int, boxClickTime),  // paid taps since the last drop
         (std::vector<int>, lvReward),  // levels whose prize the player has taken himself
         (int, curRefreshOrderCount),   // orders since the last one with food
         (ActivityStages, ActivityStageState), (int64_t, StartTimeStamp), (int, Id),
         (std::vector<LeftReward>, LeaveReward),       // of a run that is over, until the player has got it
         (std::string, EndedRun), (int64_t, EndedAt))  // that run as it was: the clock may have been wrong
};

}  // namespace game
