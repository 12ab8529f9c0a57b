#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/tasks/progress/TaskProgressBase.h"

namespace game {

/// The chapter as one bar, with its part in percent: the layout "TaskProgress".
class TaskProgress : public TaskProgressBase {
  PARTS((engine::Image, progressSlider), (engine::Label, ProgressText), (engine::SceneObject, ProgressBarParticle))

 protected:
  void Show(int done, int total) override;
  engine::TweenHandle Grow(int done, int total) override;
  void ShowPart(float part);
};

/// The same for chapters that are not played now.
class TaskProgressSmall : public TaskProgress {
 public:
  void ShowCompletedUI() { ShowPart(1); }
  void ShowZeroUI() { ShowPart(0); }
};

}  // namespace game
