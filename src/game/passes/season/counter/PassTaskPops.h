#pragma once

#include <deque>

#include "engine/anim/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/passes/season/GamePassModel.h"

namespace game {

/// How far a task is: slides in from the side, and away again.
class PassTaskPopItem : public engine::Component {
  PARTS((engine::Several<engine::Image>, taskIcons), (engine::Image, icon), (engine::Label, progressNum))

 public:
  void OnCreated() override;
  /// One that is there stays longer.
  void Show(const GamePassTaskModel& task);
  /// 0 while it is away.
  int TaskId() const { return moving_.Running() ? taskId_ : 0; }

 private:
  int taskId_ = 0;
  float rest_ = 0, away_ = 0;
  engine::TweenHandle moving_;
};

/// Tells at the counter, in a corner, which tasks of the pass go on.
class PassTaskPops : public engine::Component {
  PARTS((engine::Several<PassTaskPopItem>, popItems))

 public:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void OnTaskAdded(engine::Args& args);
  engine::Routine ShowWaiting();

  std::deque<int> waiting_;
};

}  // namespace game
