#include "game/passes/season/tasks/PassBoxes.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void PassBox::Fresh(DayBox state, int tasks) {
  Effect->SetActive(state == DayBox::Ready);
  Check->SetActive(state == DayBox::Taken);
  Count->SetText(engine::ToText(tasks));
}

void PassBoxes::Fresh(SeasonPass& pass) {
  pass_ = &pass;
  const std::vector<DayBox>& states = pass.Model().DailyRewardState;
  for (size_t i = 0; i < Boxes.size(); ++i) {
    Boxes[i]->Object().SetActive(i < states.size());
    if (i < states.size()) Boxes[i]->Fresh(states[i], pass.TasksFor(i));
  }
  const int all = states.empty() ? 1 : pass.TasksFor(states.size() - 1);
  progress->SetFill(static_cast<float>(pass.GetFinishedTask()) / static_cast<float>(all));
}

void PassBoxes::OnClickRewards(int number) {
  const size_t box = number - 1;
  const std::vector<DayBox>& states = pass_->Model().DailyRewardState;
  if (box >= states.size() || states[box] == DayBox::Taken) return;
  if (states[box] == DayBox::Locked) return CommonRewardTip::Show(Boxes[box]->Object(), "", pass_->BoxRewards(box));
  RewardDialog::Open(pass_->GetDailyReward(box));
  Fresh(*pass_);
}

}  // namespace game
