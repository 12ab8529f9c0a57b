#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/analytics/events/FieldEvents.h"
#include "game/data/rows/PassRows.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// All in which one pass differs from another.
struct PassEdition {
  // Rules

  int firstExperience;
  /// A new season follows each one. Otherwise there is one for each player.
  bool comesAgain;
  /// Hidden tasks come with the first that is done, not only after all of the day.
  bool opensEarly;
  int64_t (*seconds)();
  std::vector<const DRGamepassReward*> (*levels)();
  std::vector<DRGamepassTaskExp> (*tasks)();
  /// The boxes for tasks of one day.
  std::vector<const DRGamepassLevelReward*> (*boxes)();

  // Screens

  int screen, start, unlock, rewards, reminder;
  const char* gold;  ///< as what its gold row is sold
  const char* title;

  // Records

  RewardDialogItemData (*reasons)();
  TLog::ItemInfoSource page;
  const char* unlockName;
  const char *levelFact, *dayFact;
  void (*tellBegin)();
  /// The tasks of that day were seen; dates as "05/28/2024".
  void (*tellDay)(const std::string& ofTasks, const std::string& today);
  void (*tellTask)(int taskId, int doneBefore);
  void (*tellLevel)(int level);
  void (*tellReward)(int level, bool isPaid);
};

/// The one that runs, and the first one, which only players of then have.
extern const PassEdition kLanternPass, kHarbourPass;

}  // namespace game
