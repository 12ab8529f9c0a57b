#include "game/debug/console/views/GamePassView.h"

#include "engine/base/text/Numbers.h"
#include "game/passes/season/GamePassProxy.h"

namespace game {
namespace {

SeasonPass& Pass(int number) {
  return PassOf(number == 1 ? kHarbourPass : kLanternPass);
}

std::optional<int> NumberIn(const engine::InputField& first, const engine::InputField& second, int pass) {
  return engine::TryParse<int>((pass == 1 ? first : second).Text());
}

}  // namespace

void GamePassView::FinishTask(int pass) {
  if (const auto id = NumberIn(*taskInput, *taskInput2, pass)) Pass(pass).SetTaskFinishById(*id);
}

void GamePassView::SetStars(int pass) {
  if (const auto stars = NumberIn(*expInput, *expInput2, pass)) Pass(pass).SetExperience(*stars);
}

void GamePassView::SetMerges(int pass) {
  if (const auto count = NumberIn(*mergeCountInput, *mergeCountInput2, pass)) Pass(pass).SetMergeTaskCount(*count);
}

void GamePassView::FinishAll(int pass) {
  Pass(pass).SetNormalTasksFinish();
}

void GamePassView::RenewTasks(int pass) {
  Pass(pass).RefreshAllTaskWhenDayChange(true);
}

void GamePassView::End(int pass) {
  Pass(pass).EndActivity();
}

void GamePassView::Forget(int pass) {
  Pass(pass).ForgetLast();
}

}  // namespace game
