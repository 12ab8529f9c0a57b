#pragma once

#include "engine/ui/graphics/Image.h"
#include "game/tasks/progress/TaskProgressBase.h"

namespace game {

/// A block of the progress bar: a task that is done or not.
class TaskBlock : public engine::Component {
  PARTS((engine::Image, green))

 public:
  void Show(bool done) { green->SetFill(done ? 1 : 0); }
  engine::Image& Green() const { return *green; }
};

/// Shows the chapter's progress as a row of blocks, one for each task.
class TaskBlockProgress : public TaskProgressBase {
  PARTS((engine::SceneObject, Blocks), (TaskBlock, Block))

 protected:
  void Show(int done, int total) override;
  engine::TweenHandle Grow(int done, int total) override;
};

}  // namespace game
