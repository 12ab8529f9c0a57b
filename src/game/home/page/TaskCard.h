#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

struct DRTaskList;

/// The card on the home page with the chapter's progress and the next task: one that the player can pay for now, else
/// the first. Between two chapters it shows a gift, and after the last one it says that more is being written.
class TaskCard : public engine::Component {
  PARTS((engine::Label, ChapterName), (engine::SceneObject, TaskProgress), (engine::Label, TxtTaskProgress),
        (engine::Image, ImgTaskProgress), (engine::SceneObject, NextTask), (engine::SceneObject, TaskIcon),
        (engine::Label, TaskName), (engine::Image, TaskCoin), (engine::Label, TaskPrice),
        (engine::SceneObject, TaskTip), (engine::SceneObject, TaskArrow), (engine::SceneObject, NextChapter),
        (engine::SceneObject, ChapterDone))

 public:
  void OnEnabled() override;
  void OnDisabled() override;

  /// Shows the current progress at once.
  void ShowProgress();
  /// Moves the bar to the current progress.
  void GrowProgress();
  /// Shows or hides the arrow that points at the card in the first chapter.
  void ShowArrow(bool show);
  bool HasArrow() const { return TaskArrow->Active(); }

 private:
  void Refresh();
  void GrowBar();
  void ShowTask(const DRTaskList* task);
  void ShowTip();
  void OnCoins(engine::Args&) { Refresh(); }
  void OnTask(engine::Args&) { Refresh(); }
};

}  // namespace game
