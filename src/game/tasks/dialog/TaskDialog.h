#pragma once

#include <string>
#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/tasks/DressUpManager.h"
#include "game/tasks/dialog/TaskCell.h"
#include "game/tasks/progress/TaskBlockProgress.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The next tasks, two at most, with what they cost and give. Whoever pays one sees what it does. It is never there
/// without a task, and goes with the home page.
class TaskDialog : public BaseDialog {
  PARTS((engine::SceneObject, Panel), (engine::Label, Title), (engine::Label, BlockText),
        (TaskBlockProgress, TaskProgressView), (engine::SceneObject, TaskCellParent), (TaskCell, TaskCell_))

 public:
  /// `source` names for the records where it was asked for.
  static void Open(std::string source);
  /// For whoever wants the next chapter while it is being written.
  static void ShowComingSoon();

  void OnInit(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// Not while something is being paid.
  void Close(bool ignoreCloseAnima = false) override;

  /// The first task; none when nothing is open.
  TaskCell* GetTaskGuideCell() const;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// They lead to the store, but not while something is being paid.
  void LiftCounters();
  void ShowCells();
  int ShownCells() const;
  float HeightFor(int count) const;
  void ShowTitle();
  void TellShown() const;
  void ShowGuides();

  void ClickCell(TaskCell& cell);
  void TellClick(const DressUpSectionModel& model, bool paid) const;

  /// Everything is paid and done by now: what follows only shows it.
  engine::Routine ShowPaid(TaskCell& cell, DressUpSectionModel model, int price, DressUpManager::Paid paid);
  /// Of all but the one that is paid: what it took may be missing for the others.
  void ShowPrices(const TaskCell* paid = nullptr);
  void OnCoins(engine::Args& args);
  engine::Routine TakeAway(TaskCell& cell);
  void FlyRewards(const TaskCell& cell, const DressUpManager::Paid& paid);
  void OnFormClosed(engine::Args& args);
  void AfterTask(const DressUpSectionModel& model, int price);

  float fullHeight_ = 0;
  std::string source_;
  bool busy_ = false, arrived_ = false;
};

}  // namespace game
