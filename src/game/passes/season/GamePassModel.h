#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"

namespace game {

/// A task of the day.
struct GamePassTaskModel {
  FIELDS((int, taskId), (int, show), (std::string, reward), (std::vector<int>, rewardNum), (bool, isFinished),
         (bool, isShow, true), (bool, isCompleteHide), (int, num), (int, showMaxNum), (int, taskType))

  /// Its stars wait to be collected.
  bool IsWaiting() const { return isFinished && !isCompleteHide; }
};

/// What becomes of a box of the day.
enum class DayBox { Locked, Ready, Taken };

/// A pass as it is saved. Dates are local ones; a year of 0 is none.
struct GamePassModel {
  FIELDS((int, startYear), (int, startMonth), (int, startDay), (int, lastYear), (int, lastMonth), (int, lastDay),
         (int, curLevel), (int, curExp), (bool, isVIP), (bool, isFinishActivity),
         (std::vector<GamePassTaskModel>, curTaskList), (int64_t, taskRefreshTime),
         (std::vector<int>, ClaimedFreeLevels), (std::vector<int>, ClaimedPayLevels),
         (bool, isFirstShowAfterActivityStart), (bool, isRefreshDayTaskAndNotSeeInPage), (bool, isShowLastChance),
         (bool, activityEndMarkInFirstTime), (bool, IsFinishAllNormalTask), (bool, IsEnter), (int, StartCount),
         (std::vector<DayBox>, DailyRewardState), (int64_t, endedAt),  // local stamp of when the last season was over
         // Whole seasons as texts: the one that was over then, and one that a wrong clock has begun too early
         (std::string, lastSeason), (std::string, nextSeason))
};

}  // namespace game
