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
#include "game/player/rewards/RewardDialogItemData.h"

namespace engine {
class SceneObject;
}

namespace game {

/// The tasks of the present chapter. A section's tasks are open together; after its last one comes the next section,
/// after the last section the chapter's end.
class DressUpManager : public engine::Singleton<DressUpManager> {
 public:
  using Tasks = std::vector<DressUpSectionModel>;

  /// The profile and the story line are there.
  void Init();

  // Questions

  /// What is open now, in the order of play.
  const Tasks& CurrentTaskList() const { return tasks_; }
  /// Any task with its looks.
  static DressUpSectionModel ModelOf(const DRTaskList& task);
  /// One of this chapter, with what its file says about it too.
  DressUpSectionModel InChapter(const DRTaskList& task) const;
  /// The first of them, or none.
  const DressUpSectionModel* GetCurrentTaskModel() const { return tasks_.empty() ? nullptr : &tasks_.front(); }
  /// None for a task that is not open.
  const DressUpSectionModel* Find(int taskId) const;
  /// What the player saves for: the first open task or, when there is none, the first one of the next chapter.
  const DRTaskList* GetNextTask() const;
  /// Its place in the chapter, from 1; 0 for a task of another one.
  int GetTaskOrderById(int taskId) const;
  /// Finished choices of one ChangeSectionType, which may be made anew.
  static Tasks GetUnlockedTaskList(int sceneType);
  bool CurrIsFirstTask() const;
  /// The last chapter was read, and the open task only stands for those that are still to come.
  bool AwaitsNextChapter() const { return config_ && config_->isToBeContinue; }
  static bool IsStoryLine1();
  /// Of the present chapter and the one before; none where there is no file.
  const DressUpLevelConfigModel* CurrentConfigModel() const { return config_.get(); }
  const DressUpLevelConfigModel* LastConfigModel() const { return lastConfig_.get(); }

  // What happens

  enum class Payment { Done, NotOpen, CoinsMissing, ItemsMissing };
  /// Whether an open task could be paid now.
  Payment CanPay(int taskId) const;
  /// What was given for a task, and the way of each to its counter.
  struct Paid {
    RewardList rewards;
    std::vector<Flight> flights;
  };
  /// Takes all that an open task costs and finishes it, in one step or not at all.
  std::optional<Paid> PayTask(int taskId);
  /// The same without the things that it costs: those were handed over before. Nothing for a task that is not open.
  Paid RemoveTask(int taskId);
  /// Its experience flies from there to the counter of the merge level. `callBack` runs when that has grown, at once
  /// where it is not on the screen.
  static void FlyToLevelEffect(const engine::SceneObject& from, std::function<void()> callBack);

  /// When nothing is open any more: on to the next section, or out of the chapter. Without `autoShowChangeFinishScene`
  /// the chapter's feast waits.
  void CheckNeedSwitchTaskList(bool autoShowChangeFinishScene);
  /// All tasks of a chapter are done; `withFeast` as above.
  engine::Signal<const DressUpLevelConfigModel&, bool> ChapterDone;
  /// The account brought another profile, whose player was reading a story or not.
  engine::Signal<bool> ProfileCame;
  /// Reads anew what is open. `isChangeChapter`: the chapter has just begun, `isReachAllEnd`: it is the last one.
  void SwitchChapterOrTaskGroup(bool isChangeChapter, bool isReachAllEnd);

 private:
  friend class Singleton<DressUpManager>;
  DressUpManager() = default;
  ~DressUpManager() = default;

  void OnAccountReplaced(engine::Args&);
  void ListTasks();
  void EnterSection(int index);

  std::shared_ptr<const DressUpLevelConfigModel> config_, lastConfig_;
  int chapter_ = 0;  ///< that the file belongs to
  Tasks tasks_;
  std::map<int, int> order_;
};

}  // namespace game
