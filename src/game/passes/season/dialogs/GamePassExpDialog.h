#pragma once

#include "game/passes/season/dialogs/PassScreen.h"
#include "game/passes/season/tasks/PassBoxes.h"

namespace game {

/// The page of the lantern pass, with its rewards on one tab, and its tasks and the daily boxes on the other.
class GamePassExpDialog : public PassScreen {
  PARTS((engine::Label, Title), (engine::SceneObject, RewardPanel), (engine::SceneObject, RewardOn),
        (engine::SceneObject, RewardOff), (engine::SceneObject, RewardRedPoint), (engine::SceneObject, TaskPanel),
        (engine::SceneObject, TaskOn), (engine::SceneObject, TaskOff), (engine::SceneObject, TaskRedPoint),
        (engine::SceneObject, RewardBtn), (engine::SceneObject, TaskBtn), (engine::ScrollView, TaskList),
        (GamePassExpTaskRewardItem, RewardTaskItem), (engine::SceneObject, TaskFinishedGo))
  CLICKS(ClickTaskBtn, ClickRewardBtn)

 public:
  /// Where the page was opened. At the counter it begins with the tasks.
  enum OpenEntrance { Home, Counter };

  GamePassExpDialog() : PassScreen(kLanternPass) {}
  static engine::Value Sample();

  void ClickTaskBtn() { ShowTab(true); }
  void ClickRewardBtn() { ShowTab(false); }
  void OnLedHere() override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void RefreshDisplayedItem() override;
  void RefreshTaskView() override;
  void CheckRedPoint() override;
  int64_t SecondsLeft() override;
  /// While the other tab is open, the stars come from the button of the tasks.
  const engine::SceneObject& Source(const GamePassExpTaskItem& task) const override {
    return showsTasks_ ? task.Stars() : *TaskBtn;
  }
  MergeItemAnimation::Pieces Stars() const override {
    return {.sum = 5, .scatter = 0, .seconds = 0.5f, .apart = 0.2f, .ease = engine::Ease::OutSine};
  }
  void OnStar() override;

 private:
  void RecordVisit() const;
  void ShowTab(bool tasks);

  bool showsTasks_ = false;
};

}  // namespace game
