#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

struct DRTaskList;

/// On the home page: how far the chapter is, and what comes next in it: what can be paid now, else the first task.
/// Between two chapters there is a present, and after the last one it says that another one is being written.
class TaskCard : public engine::Component {
  PARTS((engine::Label, ChapterName), (engine::SceneObject, TaskProgress), (engine::Label, txtTaskProgress),
        (engine::Image, imgTaskProgress), (engine::SceneObject, NextTask), (engine::SceneObject, TaskIcon),
        (engine::Label, TaskName), (engine::SceneObject, TaskCoin), (engine::Label, TaskPrice),
        (engine::SceneObject, TaskTip), (engine::SceneObject, TaskArrow), (engine::SceneObject, NextChapter),
        (engine::SceneObject, ChapterDone))

 public:
  void OnEnabled() override;
  void OnDisabled() override;

  /// Where the player stands now.
  void ShowProgress();
  /// The bar goes on to there.
  void GrowProgress();
  /// In the first chapter an arrow points at it.
  void ShowArrow(bool show);
  bool HasArrow() const { return TaskArrow->Active(); }

 private:
  void Refresh();
  void ShowTask(const DRTaskList* task);
  void ShowTip();
  void OnCoins(engine::Args&) { Refresh(); }
  void OnTask(engine::Args&) { Refresh(); }
};

}  // namespace game
