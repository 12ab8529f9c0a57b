#pragma once

#include <string>
#include <vector>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/dialog/TaskCell.h"
#include "game/tasks/progress/TaskBlockProgress.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/HomePage.h"

namespace game {

/// Shows the next tasks, two at most, with their costs and rewards, and lets the player pay for them. Closes by itself
/// if no task is open or the home page closes.
class TaskDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::Label, Title), (engine::Label, BlockText), (engine::Button, CloseBtn),
        (TaskBlockProgress, TaskProgressView), (engine::SceneObject, TaskCellParent), (TaskCell, TaskCell_))

 public:
  /// `source` tells analytics where the dialog was opened from.
  static void Open(std::string source);

  void OnInit(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// Does nothing while a payment is being shown.
  void Close(bool ignoreCloseAnima = false) override;

  /// Returns the first task, or nullptr if none is open.
  TaskCell* GetTaskGuideCell() const;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// Tells the player that the next chapter is still being written.
  static void ShowComingSoon();
  /// Lifts a part of the home page above the dialog. It takes no taps while a payment is being shown.
  void Lift(TopBarItem item) const;
  void LiftCounters() const;
  void ShowCells();
  int ShownCells() const;
  float HeightFor(int count) const;
  void ShowTitle();
  void ReportShown() const;
  void ShowGuides();

  void ClickCell(TaskCell& cell);
  /// Asks for an e-mail address, to which news of the next chapter goes, unless the player has left one.
  void AnnounceNextChapter();
  void ReportClick(const DressUpSectionModel& model, bool paid) const;

  /// Shows a payment. The task is already paid for and finished, so nothing is lost if the animation is cut short.
  engine::Routine ShowPaid(TaskCell& cell, DressUpSectionModel model, int price, DressUpManager::Paid paid,
                           Flight spent);
  /// Updates all tasks but the `paid` one, because the player may now lack what they cost.
  void ShowPrices(const TaskCell* paid = nullptr);
  void OnCoins(engine::Args& args);
  engine::Routine RemoveCell(TaskCell& cell);
  void FlyRewards(const TaskCell& cell, const DressUpManager::Paid& paid);
  void OnFormClosed(engine::Args& args);
  void AfterTask(const DressUpSectionModel& model, int price);

  float fullHeight_ = 0;
  std::string source_;
  bool busy_ = false, arrived_ = false;
};

}  // namespace game
