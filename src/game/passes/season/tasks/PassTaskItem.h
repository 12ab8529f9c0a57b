#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/passes/season/SeasonTasks.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// A task of a pass, with its description, progress and stars.
class GamePassExpTaskItem : public engine::Component {
  PARTS((engine::Several<engine::Image>, TaskIcons), (engine::Image, Icon), (engine::SceneObject, Panel_1),
        (engine::SceneObject, Panel_2), (engine::Label, DescText), (engine::Label, DescText_1),
        (engine::Image, Progress_), (engine::Label, SliderNum), (Countdown, CountDownNum),
        (engine::SceneObject, FlyTran), (engine::Label, RewardExpText), (engine::SceneObject, CompleteMark))
  CLICKS(OnClickReward)

 public:
  void FreshView(const SeasonTasks& tasks, const GamePassTaskModel& task);
  int TaskId() const { return taskId_; }
  /// The object from which the task's stars fly.
  const engine::SceneObject& Stars() const { return *FlyTran; }
  /// Shows what the task gives in addition to its stars.
  void OnClickReward();

 private:
  int taskId_ = 0;
  RewardList reward_;
};

}  // namespace game
