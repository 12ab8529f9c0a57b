#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "game/player/profile/UserPart.h"

namespace game {

/// The tasks that the player has finished, and the merge level that they have reached.
class UserTasks : public UserPart {
 public:
  explicit UserTasks(ModelProxy<UserModel>* user) : UserPart(user), lastMergeLevel_(MergeLevel()) {}

  /// Adds the task's experience, which may raise the merge level.
  void AddFinishTask(int taskId);
  void SetTaskListGroupID(int index);
  void ResetGroupID() { SetTaskListGroupID(0); }
  /// Starts the tasks of a chapter again.
  void ResetChapterData();
  /// Records how much energy the player had when the rewards of a task were first shown. Later values are ignored.
  void SetTaskEnergy(const std::string& taskId, int value);
  void AddTaskCostStoryItem(int count);
  void InitTaskCostStoryItem();
  /// Tasks that only a purchase unlocks.
  void AddIAPLockID(int taskId);
  void RemoveIAPLockID(int taskId);

  // Merge level

  int MergeLevel() const { return Model().MergeLevel; }
  int GetDisplayLevel() const { return MergeLevel(); }
  /// Progress towards the next level, from 0 to 1.
  float GetExpProcess() const;
  /// The same, scaled for the bar on the home page.
  float GetMainUIExpProcess() const;
  /// Sets the level, without any experience. The screen will show it as a new one.
  void SetMergeLevel(int level);
  /// Returns true once after each new level, which then counts as shown.
  bool IsUpgradeLevel();

  /// Returns the first new level whose reward the player has yet to claim or refuse. Returns nullopt if there is none,
  /// or if the level pass gives these rewards.
  std::optional<int> LevelWithReward() const;
  bool NoLevelUpRewardToShow() const { return !LevelWithReward(); }
  /// Call this when the player has claimed that reward, or has gone without.
  void AnswerLevelReward();
  /// Restarts the time since the last level, or excludes the seconds that the game was away from it.
  void RefershLevelUpTime(bool reset, int64_t offlineSeconds);

 private:
  void RaiseLevel();

  /// The level that the screen showed last.
  int lastMergeLevel_;
};

}  // namespace game
