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
  const int last = static_cast<int>(taskIcons.size());
  if (task.taskType > last) engine::Log::Warning("task type over task icons " + engine::ToText(task.taskType - 1));
  icon->SetSprite(taskIcons[std::clamp(task.taskType, 1, last) - 1]->Sprite());
  panel_1->SetActive(task.isShow);
  panel_2->SetActive(!task.isShow);
  const std::string words = tasks.GetTaskDescription(task);
  descText->SetText(words);
  descText_1->SetText(words);
  sliderNum->SetText(engine::ToText(task.num) + "/" + engine::ToText(task.showMaxNum));
  progress->SetFill(static_cast<float>(task.num) / static_cast<float>(std::max(task.showMaxNum, 1)));
  const DRGamepassTaskExp* row = tasks.GetConfigByTaskId(taskId_);
  rewardExpText->SetText(engine::ToText(row ? row->Experience : 0));
  completeMark->SetActive(task.isFinished);
  countDownNum->Object().SetActive(!tasks.CheckIsInfinityTask(task));
  countDownNum->Follow([&tasks] { return tasks.GetTaskCountDown(); });
  engine::RequirePart<engine::Button>(Object()).SetInteractable(!reward_.empty());
}

void GamePassExpTaskItem::OnClickReward() {
  constexpr float kSeconds = 5;
  CommonRewardTip::Show(icon->Object(), "", reward_, kSeconds);
}

}  // namespace game
