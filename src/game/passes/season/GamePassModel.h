#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// A task of the day.
struct GamePassTaskModel {
  FIELDS((int, taskId), (int, show), (std::string, reward), (std::vector<int>, rewardNum), (bool, isFinished),
         (bool, isShow, true), (bool, isCompleteHide), (int, num), (int, showMaxNum), (int, taskType))

  /// Whether the task is finished and its stars wait to be collected.
  bool IsWaiting() const { return isFinished && !isCompleteHide; }
};

/// The state of a daily box.
enum class DailyBoxState { Locked, Ready, Taken };

/// The saved state of a pass. Dates are local, and a year of 0 means no date.
struct GamePassModel {
  FIELDS((int, startYear), (int, startMonth), (int, startDay), (int, lastYear), (int, lastMonth), (int, lastDay),
         (int, curLevel), (int, curExp), (bool, isVIP), (bool, isFinishActivity),
         (std::vector<GamePassTaskModel>, curTaskList), (sys_seconds, taskRefreshTime),
         (std::vector<int>, ClaimedFreeLevels), (std::vector<int>, ClaimedPayLevels),
         (bool, isFirstShowAfterActivityStart), (bool, isRefreshDayTaskAndNotSeeInPage), (bool, isShowLastChance),
         (bool, activityEndMarkInFirstTime), (bool, IsFinishAllNormalTask), (bool, IsEnter), (int, StartCount),
         (std::vector<DailyBoxState>, DailyRewardState), (local_seconds, endedAt),  // the last season's end
         // Whole seasons as JSON: the last one, and one that began too early because the clock was wrong
         (std::string, lastSeason), (std::string, nextSeason))
};

}  // namespace game
