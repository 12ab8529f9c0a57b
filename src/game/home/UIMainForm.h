#pragma once

#include <functional>

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"
#include "game/dressup/choice/ChangeSkinView.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The home page: the heroine in her room, the next task, and a way to everything else.
class UIMainForm : public UGuiForm {
  PARTS((Counters, counters_), (LiveCurrentCell, LiveCurrentCell_), (ShopCurrentCell, ShopCurrentCell_),
        (engine::Button, TaskBtn), (engine::Button, ThreeMatchBtn), (ChangeSkinView, ChangeSkinView_))
  CLICKS(ClickTaskBtn, ClickThreeMatchBtn)

 public:
  /// At home all entries are there; while she is dressed anew, her finished choices.
  enum MainFormStatus { Home, DressUp };
  MainFormStatus CurrentStatus() const { return status_; }

  void OnInit(const engine::Value& userData) override;

  // Whoever shows something on the heroine has the page make room for it

  /// What belongs to the present status slides in or away.
  void ShowPanels(std::function<void()> done = {});
  void HidePanels(std::function<void()> done = {});

  // Tasks

  void ClickTaskBtn();
  /// Opens the dialog of tasks.
  void ShowTaskDialog();
  /// A paid task is shown on the heroine: there may be something to choose first.
  void RouteToSkinView(const DressUpSectionModel& task) { ChangeSkinView_->RouteToSkinView(task); }
  /// The bar of the chapter grows to where the player stands now.
  void UpdateTaskProgress();
  /// The same for the merge level.
  void UpdateExpProgress(std::function<void()> call = {});
  /// From here the experience of a task flies to the level.
  engine::SceneObject& TaskButton() const { return TaskBtn->Object(); }

  void ClickThreeMatchBtn();

  /// Lifts all counters above a form that changes them.
  void HighlightCounters(int sortingOrder, int formId) { counters_->Highlight(sortingOrder, formId); }
  void RemoveHighlightOfCounters() { counters_->RemoveHighlight(); }
  /// Lifts energy and gems above a form that they may pay for.
  void HighlightLiveAndDiamondBar(int sortingOrder, int formId);
  void RemoveHighlightOfLiveAndDiamondBar();

 private:
  MainFormStatus status_ = Home;
};

}  // namespace game
