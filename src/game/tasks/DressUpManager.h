#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Value.h"
#include "game/chapter/DressUpLevelConfigModel.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/Reward.h"

namespace engine {
class SceneObject;
}

namespace game {

/// Manages the tasks of the current chapter. The tasks of a section are open together. When they are done, the next
/// section opens; after the last section, the chapter ends.
class DressUpManager : public engine::Singleton<DressUpManager> {
 public:
  using Tasks = std::vector<DressUpSectionModel>;

  /// Call this once the profile and the story line are loaded.
  void Init();

  // Questions

  /// The open tasks, in the order of play.
  const Tasks& CurrentTaskList() const { return tasks_; }
  /// Returns any task with its looks.
  static DressUpSectionModel ModelOf(const DRTaskList& task);
  /// Like ModelOf(), but adds what the chapter's file says about the task.
  DressUpSectionModel InChapter(const DRTaskList& task) const;
  /// Returns the first open task, or nullptr.
  const DressUpSectionModel* GetCurrentTaskModel() const { return tasks_.empty() ? nullptr : &tasks_.front(); }
  /// Returns nullptr if the task is not open.
  const DressUpSectionModel* Find(int taskId) const;
  /// Returns the task that the player saves for: the first open one or, if none is open, the first of the next section
  /// or chapter.
  const DRTaskList* GetNextTask() const;
  /// Returns the task's place in the chapter, from 1, or 0 if it belongs to another chapter.
  int GetTaskOrderById(int taskId) const;
  /// Returns the finished tasks of a ChangeSectionType whose look the player may change.
  static Tasks GetUnlockedTaskList(int sceneType);
  bool CurrIsFirstTask() const;
  /// Whether the player has finished all chapters written so far. The open task is then only a placeholder.
  bool AwaitsNextChapter() const { return config_ && config_->isToBeContinue; }
  static bool IsStoryLine1();
  /// The files of the current and the previous chapter, or nullptr if there is none.
  const DressUpLevelConfigModel* CurrentConfigModel() const { return config_.get(); }
  const DressUpLevelConfigModel* LastConfigModel() const { return lastConfig_.get(); }

  // Actions

  enum class Payment { Done, NotOpen, CoinsMissing, ItemsMissing };
  /// Returns Done if the task can be paid now, or the reason why not.
  Payment CanPay(int taskId) const;
  /// The rewards given for a task, and the flight of each one to its counter.
  struct Paid {
    RewardList rewards;
    std::vector<Flight> flights;
  };
  /// Takes everything an open task costs and finishes the task. Does nothing if the player can't pay.
  std::optional<Paid> PayTask(int taskId);
  /// Like PayTask(), but doesn't take the items, which were handed over before. Does nothing if the task is not open.
  Paid RemoveTask(int taskId);
  /// Lets the task's experience fly from `from` to the counter of the merge level. `callBack` runs when the counter has
  /// grown, or at once if it is not on the screen.
  static void FlyToLevelEffect(const engine::SceneObject& from, std::function<void()> callBack);

  /// If no task is open any more, opens the next section or ends the chapter. Without `autoShowChangeFinishScene`, a
  /// chapter with a celebration stays as it is.
  void CheckNeedSwitchTaskList(bool autoShowChangeFinishScene);
  /// Fired when all tasks of a chapter are done. The bool is `autoShowChangeFinishScene`.
  engine::Signal<const DressUpLevelConfigModel&, bool> ChapterDone;
  /// Fired when a log-in has replaced the profile. The bool tells whether that player was reading a story.
  engine::Signal<bool> ProfileReplaced;
  /// Reloads the open tasks. `isChangeChapter`: the chapter has just begun; `isReachAllEnd`: it is the last one.
  void SwitchChapterOrTaskGroup(bool isChangeChapter, bool isReachAllEnd);

 private:
  friend class Singleton<DressUpManager>;
  DressUpManager() = default;
  ~DressUpManager() = default;

  void OnAccountReplaced(engine::Args&);
  void ListTasks();
  void EnterSection(int index);

  std::shared_ptr<const DressUpLevelConfigModel> config_, lastConfig_;
  int chapter_ = 0;  ///< the chapter that `config_` belongs to
  Tasks tasks_;
  std::map<int, int> order_;
};

}  // namespace game
