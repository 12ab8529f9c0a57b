#pragma once

#include <deque>
#include <string>

#include "engine/anim/Sequence.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"
#include "game/passes/season/GamePassProxy.h"

namespace game {

/// The face of a card for one kind of task.
class PassTaskPopPanel : public engine::Component {
  PARTS((engine::Image, icon), (engine::Label, progressNum))

 public:
  void Fresh(const engine::Sprite* sprite, const GamePassTaskModel& task);
};

/// A card that slides in, shows the progress of a task for a moment, and slides out again.
class PassTaskPopItem : public engine::Component {
  PARTS((engine::Several<PassTaskPopPanel>, panels))

 public:
  bool IsShown() const { return Object().Active(); }
  /// Whether the card is for tasks of this type and kind.
  bool IsFor(const GamePassTaskModel& task, int bigType) const {
    return taskType_ == task.taskType && bigType_ == bigType;
  }
  /// Slides in from where the card is, also if it is already on its way out. Positions are in world units.
  void Show(const GamePassTaskModel& task, int bigType, const engine::Sprite* icon, float shownX, float hiddenX);

 private:
  int taskType_ = 0, bigType_ = 0;
  engine::TweenHandle moving_;
};

/// Shows each pass task on which the player has just made progress, one after another.
class PassTaskPopUI : public engine::Component {
  PARTS((engine::Several<PassTaskPopItem>, popItems), (engine::SceneObject, showPointTf),
        (engine::SceneObject, hidePointTf), (engine::Several<engine::Image>, taskIcons))

 public:
  explicit PassTaskPopUI(const PassEdition& edition) : edition_(edition) {}
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  SeasonTasks& Tasks() const { return PassOf(edition_).Tasks(); }
  void OnTaskAdded(engine::Args& args);
  /// Queues a task in place of others of its type.
  void Show(const GamePassTaskModel& task);
  engine::Routine ShowWaiting();
  void ShowPop(const GamePassTaskModel& task);

  const PassEdition& edition_;
  std::deque<int> waitShowTask_;  ///< ids of tasks
  engine::RoutineHandle showing_;
};

class GamePassTaskPopUI : public PassTaskPopUI {
 public:
  GamePassTaskPopUI() : PassTaskPopUI(kHarbourPass) {}
};
class GamePassExpTaskPopUI : public PassTaskPopUI {
 public:
  GamePassExpTaskPopUI() : PassTaskPopUI(kLanternPass) {}
};

}  // namespace game
