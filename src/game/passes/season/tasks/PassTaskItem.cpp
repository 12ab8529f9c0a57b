/*
 * Fills the row of one task from its model and configuration. FreshView also stores the task's id
 * and reward, by which the list finds the row later and a tap shows the reward.
 */
#include "game/passes/season/tasks/PassTaskItem.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void GamePassExpTaskItem::FreshView(const SeasonTasks& tasks, const GamePassTaskModel& task) {
  taskId_ = task.taskId;
  reward_ = tasks.RewardOf(task);
  const int last = static_cast<int>(TaskIcons.size());
  if (task.taskType > last) engine::Log::Warning("task type over task icons " + engine::ToText(task.taskType - 1));
  // Types count from 1: with 6 icons, type 3 takes the icon at index 2, and type 9 logs a warning
  // and takes the last one.
  Icon->SetSprite(TaskIcons[std::clamp(task.taskType, 1, last) - 1]->Sprite());
  Panel_1->SetActive(task.isShow);
  Panel_2->SetActive(!task.isShow);
  const std::string words = tasks.GetTaskDescription(task);
  DescText->SetText(words);
  DescText_1->SetText(words);
  SliderNum->SetText(engine::ToText(task.num) + "/" + engine::ToText(task.showMaxNum));
  Progress_->SetFill(static_cast<float>(task.num) / static_cast<float>(std::max(task.showMaxNum, 1)));
  const DRGamepassTaskExp* row = tasks.GetConfigByTaskId(taskId_);
  RewardExpText->SetText(engine::ToText(row ? row->Experience : 0));
  CompleteMark->SetActive(task.isFinished);
  CountDownNum->Object().SetActive(!tasks.CheckIsInfinityTask(task));
  // The callback keeps a reference, so `tasks` must live as long as the countdown follows it.
  CountDownNum->Follow([&tasks] { return tasks.GetTaskCountDown(); });
  // Without a reward the button is off, so a tap can't open an empty tip.
  engine::RequirePart<engine::Button>(Object()).SetInteractable(!reward_.empty());
}

void GamePassExpTaskItem::OnClickReward() {
  constexpr float kSeconds = 5;
  CommonRewardTip::Show(Icon->Object(), "", reward_, kSeconds);
}

}  // namespace game
