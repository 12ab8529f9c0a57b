/*
 * Draws the daily boxes and the bar towards them, and answers taps. FreshView keeps a pointer to
 * the SeasonBoxes it is given and OnClickRewards works on it, so the view must be filled before
 * the first tap.
 */
#include "game/passes/season/tasks/PassBoxes.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void PassBox::Fresh(DailyBoxState state, int tasks) {
  Effect->SetActive(state == DailyBoxState::Ready);
  Check->SetActive(state == DailyBoxState::Taken);
  Count->SetText(engine::ToText(tasks));
}

void GamePassExpTaskRewardItem::FreshView(SeasonBoxes& boxes) {
  boxes_ = &boxes;
  const std::vector<DailyBoxState>& states = boxes.States();
  for (size_t i = 0; i < Boxes.size(); ++i) {
    Boxes[i]->Object().SetActive(i < states.size());
    if (i < states.size()) Boxes[i]->Fresh(states[i], boxes.TasksNeededFor(i));
  }
  Progress_->SetFill(boxes.Part());
  // More than one child means that the marks are already there, so later refreshes don't add them
  // again.
  if (LineTran->ChildCount() == 1 && !states.empty()) DrawLines(boxes.TasksNeededFor(states.size() - 1));
}

void GamePassExpTaskRewardItem::DrawLines(int tasks) {
  // For 5 tasks on a bar 500 wide the step is 100, and four marks are placed 100 to 400 past the
  // original line.
  const float step = LineTran->Place().Size().x / static_cast<float>(tasks);
  for (int i = 1; i < tasks; ++i) {
    engine::SceneObject& copy = Line_->CopyTo(*LineTran);
    copy.SetActive(true);
    copy.Place().SetAnchored({copy.Place().Anchored().x + step * static_cast<float>(i), copy.Place().Anchored().y});
  }
}

void GamePassExpTaskRewardItem::OnClickRewards(int number) {
  constexpr float kTipSeconds = 5;
  // Boxes are numbered from 1. A 0 would wrap to a huge index, which the range check below turns
  // away.
  const size_t box = number - 1;
  const std::vector<DailyBoxState>& states = boxes_->States();
  if (box >= states.size() || states[box] == DailyBoxState::Taken) return;
  if (states[box] == DailyBoxState::Locked)
    return CommonRewardTip::Show(Boxes[box]->Object(), "", boxes_->BoxRewards(box), kTipSeconds);
  RewardDialog::Open(boxes_->GetDailyReward(box));
  FreshView(*boxes_);
}

}  // namespace game
