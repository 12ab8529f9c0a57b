/*
 * Defines the two editions that SeasonPass and its helpers read instead of asking which pass they
 * serve. Each holds its rules, screens and analytics as plain values and function pointers. The
 * helpers at the top bring the tables of both passes into common row types, so that callers handle
 * them alike. The header declares both constants extern, which gives each a single address in the
 * whole program; PassOf depends on that.
 */
#include "game/passes/season/PassEdition.h"

#include <algorithm>

#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

// Works for row types whose pointers convert to DRGamepassReward, the type in which both editions
// return their levels. The pointers still refer to the table's own rows; only the list is new.
template <class Row>
std::vector<const DRGamepassReward*> Levels() {
  const auto& rows = All<Row>();
  std::vector<const DRGamepassReward*> levels(rows.begin(), rows.end());
  // The table's order is not relied on: rows with the ids 3, 1, 2 come out as 1, 2, 3.
  std::sort(levels.begin(), levels.end(), [](const auto* a, const auto* b) { return a->Id < b->Id; });
  return levels;
}

// Rows are copied because FirstTasks has to build its rows, and both functions must fit the same
// pointer type in PassEdition.
std::vector<DRGamepassTaskExp> Tasks() {
  std::vector<DRGamepassTaskExp> tasks;
  for (const DRGamepassTaskExp* row : All<DRGamepassTaskExp>()) tasks.push_back(*row);
  return tasks;
}

// The table of the first pass has fewer columns.
std::vector<DRGamepassTaskExp> FirstTasks() {
  std::vector<DRGamepassTaskExp> tasks;
  for (const DRGamepassTask* row : All<DRGamepassTask>()) {
    // This table has no switch for single tasks, so each one counts as on. Fields not named here
    // keep their defaults. While TaskNum_new is empty, PassTasks::GetDNum uses Num at every merge
    // level.
    tasks.push_back({.Id = row->Id,
                     .IsOn = 1,
                     .BigType = row->BigType,
                     .TaskType = row->TaskType,
                     .Num = row->Num,
                     .Days = row->Days,
                     .Experience = row->Experience,
                     .LimitTime = row->LimitTime,
                     .UnlockType = row->UnlockType});
  }
  return tasks;
}

}  // namespace

// The lambdas capture nothing, which lets them convert to the plain function pointers of
// PassEdition. Tables and the length of the season are therefore read when somebody calls them,
// not while this constant is being initialised. A new field in PassEdition needs a value here and
// in kHarbourPass, in the order of its declaration.
const PassEdition kLanternPass{
    .firstExperience = 50,
    .repeats = true,
    .opensHiddenTasksEarly = false,
    .seconds = []() -> int64_t { return DRCommonConfigHelper::GamePassExpSeconds(); },
    .levels = Levels<DRGamepassRewardExp>,
    .tasks = Tasks,
    .boxes = [] { return All<DRGamepassLevelReward>(); },
    .screen = UIFormType::GamePassExpDialog,
    .start = UIFormType::GamePassExpStartDialog,
    .unlock = UIFormType::GamePassExpUnlockDialog,
    .rewards = UIFormType::GamePassExpRewardDialog,
    .reminder = UIFormType::GamePassExpReminderDialog,
    .gold = "GamePassExp",
    .title = "66155",
    .dropsWaitingForms = false,
    .popsUpSmallerTasks = false,
    .reasons =
        [] {
          // Each call builds a new Reward that names only the sources. SeasonBoxes passes it to
          // ParseRewards, which gets the ids and amounts separately.
          return Reward{.SourceSceneType = PowerSceneType::GamePassExp,
                        .CoinTransferScene = CoinTransferScene::GamePassExp,
                        .DiamondTransferScene = DiamondTransferScene::GamePassExp,
                        .PropsSource = static_cast<int>(MergeItemSource::GamePassExp),
                        .ItemGetType = TDGetSourceKey::GamePass2};
        },
    .page = TLog::ItemInfoSource::GamePassExpItem,
    .unlockName = "GamePassExpUnlockDialog",
    .levelFact = "gamepass_exp_level",
    .dayFact = "gamepass_exp_activity_day",
    .reportBegin =
        [] {
          // Events of this pass that have a Thinking counterpart are sent through both calls, so a
          // change to one usually concerns the other as well.
          TLog::GamePassExpActivityShow();
          TLog::ThinkingGamePassExpActivityShow();
        },
    .reportDay = [](const std::string& ofTasks, const std::string& today) { TLog::GamepassExpDayShow(ofTasks, today); },
    .reportTask =
        [](int taskId, int doneBefore) {
          // This edition also reports doneBefore, which kHarbourPass drops.
          TLog::GamePassExpTaskComplete(taskId, doneBefore);
          TLog::ThinkingGamePassExpTaskComplete(taskId, doneBefore);
        },
    .reportLevel =
        [](int level) {
          TLog::GamePassExpActivityLevelUp(level);
          TLog::ThinkingGamePassExpActivityLevelUp(level);
        },
    .reportReward =
        [](int level, bool isPaid) {
          TLog::GamePassExpReward(level, isPaid);
          TLog::ThinkingGamePassExpReward(level, isPaid);
        },
};

// This pass lasts a fixed 20 days and does not repeat. Its list of boxes is empty, so SeasonBoxes
// holds no states, finds nothing ready and grants nothing. Its reportDay has an empty body instead
// of being null, so callers can call it for either edition without a check.
const PassEdition kHarbourPass{
    .firstExperience = 60,
    .repeats = false,
    .opensHiddenTasksEarly = true,
    .seconds = []() -> int64_t { return 20 * TimeUtils::DaySeconds; },
    .levels = Levels<DRGamepassReward>,
    .tasks = FirstTasks,
    .boxes = [] { return std::vector<const DRGamepassLevelReward*>(); },
    .screen = UIFormType::GamePassDialog,
    .start = UIFormType::GamePassStartDialog,
    .unlock = UIFormType::GamePassUnlockDialog,
    .rewards = UIFormType::GamePassRewardDialog,
    .reminder = UIFormType::GamePassReminderDialog,
    .gold = "GamePass",
    .title = "66066",
    .dropsWaitingForms = true,
    .popsUpSmallerTasks = true,
    .reasons =
        [] {
          // The sources differ from those of kLanternPass in every field, so rewards of the two
          // passes can be told apart.
          return Reward{.SourceSceneType = PowerSceneType::GamePass,
                        .CoinTransferScene = CoinTransferScene::GamePass,
                        .DiamondTransferScene = DiamondTransferScene::GamePass,
                        .PropsSource = static_cast<int>(MergeItemSource::GamePass),
                        .ItemGetType = TDGetSourceKey::GamePass1};
        },
    .page = TLog::ItemInfoSource::GamePassItem,
    .unlockName = "GamePassUnlockDialog",
    .levelFact = "gamepass_level",
    .dayFact = "gamepass_activity_day",
    .reportBegin =
        [] {
          TLog::GamePassActivityShow();
          TLog::ThinkingGamePassActivityShow();
        },
    .reportDay = [](const std::string&, const std::string&) {},
    .reportTask =
        [](int taskId, int) {
          // The second parameter is there only to match the pointer type; the events of this pass
          // take the task id alone.
          TLog::GamePassTaskComplete(taskId);
          TLog::ThinkingGamePassTaskComplete(taskId);
        },
    .reportLevel =
        [](int level) {
          TLog::GamePassActivityLevelUp(level);
          TLog::ThinkingGamePassActivityLevelUp(level);
        },
    .reportReward =
        [](int level, bool isPaid) {
          TLog::GamePassReward(level, isPaid);
          TLog::ThinkingGamePassReward(level, isPaid);
        },
};

}  // namespace game
