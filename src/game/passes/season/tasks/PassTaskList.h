#pragma once

#include <vector>

#include "game/passes/season/tasks/PassTaskItem.h"

namespace game {

/// The list of a pass's tasks. If the layout has headings, each kind of task is listed below its own; otherwise tasks
/// with stars to collect come first.
class PassTaskList : public engine::Component {
  PARTS((GamePassExpTaskItem, TaskItem), (engine::Optional<engine::SceneObject>, DailyTitle),
        (engine::Optional<engine::SceneObject>, SeniorTitle), (engine::Optional<engine::SceneObject>, InfinityTitle))

 public:
  enum Which { Open, All, Waiting };  ///< Open: all but those whose stars were collected

  /// `ofToday` are the tasks as they should look.
  void Fresh(const SeasonTasks& tasks, const std::vector<GamePassTaskModel>& ofToday, Which which);
  /// Returns nullptr if the task isn't shown.
  GamePassExpTaskItem* Find(int taskId) const;

 private:
  GamePassExpTaskItem& Row(size_t index);
  engine::SceneObject* TitleOf(std::string_view kind) const;

  std::vector<engine::Ref<GamePassExpTaskItem>> rows_;
};

}  // namespace game
