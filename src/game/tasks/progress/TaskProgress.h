#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/tasks/progress/TaskProgressBase.h"

namespace game {

/// Shows the chapter's progress as a bar with a percentage. Uses the layout "TaskProgress".
class TaskProgress : public TaskProgressBase {
  PARTS((engine::Image, ProgressSlider), (engine::Label, ProgressText), (engine::SceneObject, ProgressBarParticle))

 protected:
  void Show(int done, int total) override;
  engine::TweenHandle Grow(int done, int total) override;
  void ShowPart(float part);
};

/// Like TaskProgress, but can also show a chapter that is complete or has not begun.
class TaskProgressSmall : public TaskProgress {
 public:
  void ShowCompletedUI() { ShowPart(1); }
  void ShowZeroUI() { ShowPart(0); }
};

}  // namespace game
