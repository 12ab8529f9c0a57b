/*
 * Draws the mission held by WD2MergeMgr, one cell for each step with its level, coins and day, and
 * the sum of coins below. The button closes the page, and after a completed mission it also starts
 * the other game.
 */
#include "game/sisters/WD2MergeDialog.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/core/LocalText.h"
#include "game/sisters/SisterGame.h"
#include "game/sisters/WD2MergeMgr.h"

namespace game {

void WD2MergeLevelUpTaskCell::Show(const LevelUpTask::Step& step) {
  constexpr const char* kDays[] = {"70265", "70266", "70267"};
  constexpr engine::Colour kReachedColour = *engine::Colour::Parse("#BDAAC3");
  levelText->SetText(LocalText("260010", step.reachLevel));
  coinReward->SetText(engine::Format("+{0}", step.coinReward));
  // Indexes start at 1, so step 1 takes the first text. Outside 1 to 3 the label keeps what it
  // had.
  if (step.index >= 1 && step.index <= std::ssize(kDays)) dateText->SetText(LocalText(kDays[step.index - 1]));
  rewardImg->SetColour(step.complete ? kReachedColour : engine::kWhite);
  reachImg->SetActive(step.complete);
}

void WD2MergeDialog::BeforeScaleAnimation(const engine::Value&) {
  const LevelUpTask* task = WD2MergeMgr::Instance().Task();
  if (task) Show(*task);
  // The page is recorded even without a mission.
  TLog::DiversionPageShow(task ? engine::Format("stage{0}", task->CurrentStep()) : "no level up task");
}

void WD2MergeDialog::Show(const LevelUpTask& task) {
  // Neither list may be read past its end if cells and steps differ in number.
  const size_t shown = std::min(_rewardList.size(), task.Steps.size());
  for (size_t i = 0; i < shown; ++i) _rewardList[i]->Show(task.Steps[i]);
  _rewardText->SetText(engine::Format("+{0}", task.TotalReward()));
  _toWDText->Object().SetActive(task.IsComplete());
  _btnText->SetText(LocalText(task.IsComplete() ? "30063" : "30002"));
}

void WD2MergeDialog::OnOk() {
  const LevelUpTask* task = WD2MergeMgr::Instance().Task();
  // The task belongs to the manager, so it can still be read after closing.
  Close();
  if (task && task->IsComplete()) SisterGame::Start();
}

}  // namespace game
