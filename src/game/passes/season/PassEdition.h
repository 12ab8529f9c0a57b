#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/analytics/events/FieldEvents.h"
#include "game/data/rows/PassRows.h"
#include "game/player/rewards/Reward.h"

namespace game {

/// Everything in which one pass differs from another.
struct PassEdition {
  // Rules

  int firstExperience;
  /// Whether a new season follows each one. Otherwise each player has only one.
  bool repeats;
  /// Whether hidden tasks appear after the first finished task, not only after all tasks of the day.
  bool opensHiddenTasksEarly;
  int64_t (*seconds)();
  std::vector<const DRGamepassReward*> (*levels)();
  std::vector<DRGamepassTaskExp> (*tasks)();
  /// The boxes for finished tasks of one day.
  std::vector<const DRGamepassLevelReward*> (*boxes)();

  // Screens

  int screen, start, unlock, rewards, reminder;
  const char* gold;  ///< name under which its gold row is sold
  const char* title;
  /// Whether the buttons of its notices drop all forms that wait. Otherwise the list of new tasks drops other notices
  /// of this pass when it closes.
  bool dropsWaitingForms;
  /// Which of two tasks of one type is shown after progress in both: the one with the smaller goal, or the last.
  bool popsUpSmallerTasks;

  // Analytics

  Reward (*reasons)();
  TLog::ItemInfoSource page;
  const char* unlockName;
  const char *levelFact, *dayFact;
  void (*reportBegin)();
  /// Called when the player has seen the tasks of a day. Dates are written as "05/28/2024".
  void (*reportDay)(const std::string& ofTasks, const std::string& today);
  void (*reportTask)(int taskId, int doneBefore);
  void (*reportLevel)(int level);
  void (*reportReward)(int level, bool isPaid);
};

/// The current pass, and the first one, which only long-time players have.
extern const PassEdition kLanternPass, kHarbourPass;

}  // namespace game
