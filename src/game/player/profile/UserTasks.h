#pragma once

#include <cstdint>
#include <string>

#include "game/player/profile/UserPart.h"

namespace game {

/// The tasks that the player has finished, and the merge level to which they have brought him.
class UserTasks : public UserPart {
 public:
  explicit UserTasks(ModelProxy<UserModel>* user) : UserPart(user), lastMergeLevel_(MergeLevel()) {}

  /// With its experience the merge level may rise.
  void AddFinishTask(int taskId);
  void SetTaskListGroupID(int index);
  void ResetGroupID() { SetTaskListGroupID(0); }
  /// The tasks of a chapter begin anew.
  void ResetChapterData();
  /// What energy the player had when the rewards of a task were first shown; later values are ignored.
  void SetTaskEnergy(const std::string& taskId, int value);
  void AddTaskCostStoryItem(int count);
  void InitTaskCostStoryItem();
  /// Tasks that only a purchase opens.
  void AddIAPLockID(int taskId);
  void RemoveIAPLockID(int taskId);

  // Merge level

  int MergeLevel() const { return Model().MergeLevel; }
  int GetDisplayLevel() const { return MergeLevel(); }
  /// From 0 to 1: how far the next level is.
  float GetExpProcess() const;
  /// The same for the bar on the home page.
  float GetMainUIExpProcess() const;
  /// From its start; the screen has yet to show it.
  void SetMergeLevel(int level);
  /// True once after each rise: the level then counts as shown.
  bool IsUpgradeLevel();

  bool NoLevelUpRewardToShow() const;
  /// Whoever shows the reward of a new level says so here.
  void SetLevelRewardState(bool noneWaiting) { noLevelReward_ = noneWaiting; }
  /// The time since the last rise begins anew, or leaves out the seconds for which the game was away.
  void RefershLevelUpTime(bool reset, int64_t offlineSeconds);

 private:
  void RaiseLevel();

  /// The level that the screen showed last.
  int lastMergeLevel_;
  bool noLevelReward_ = true;
};

}  // namespace game
