#include "game/debug/console/views/GamePassView.h"

#include "engine/base/text/Numbers.h"
#include "game/debug/console/TesterAction.h"
#include "game/passes/season/GamePassProxy.h"
#include "game/ui/UIManager.h"

namespace game {
namespace {

SeasonPass& Pass(int number) {
  return PassOf(number == 1 ? kHarbourPass : kLanternPass);
}

// Returns nullptr and tells the tester if this pass isn't running.
SeasonPass* RunningPass(int number) {
  if (!HasPlayer()) return nullptr;
  if (Pass(number).HasStarted()) return &Pass(number);
  UIManager::Toast("This pass isn't running now");
  return nullptr;
}

std::optional<int> NumberIn(const engine::InputField& first, const engine::InputField& second, int pass) {
  return engine::TryParse<int>((pass == 1 ? first : second).Text());
}

}  // namespace

void GamePassView::FinishTask(int pass) {
  const auto id = NumberIn(*taskInput, *taskInput2, pass);
  if (SeasonPass* running = id ? RunningPass(pass) : nullptr) running->Tasks().SetTaskFinishById(*id);
}

void GamePassView::SetStars(int pass) {
  const auto stars = NumberIn(*expInput, *expInput2, pass);
  if (SeasonPass* running = stars ? RunningPass(pass) : nullptr) running->Levels().SetExperience(*stars);
}

void GamePassView::SetMerges(int pass) {
  const auto count = NumberIn(*mergeCountInput, *mergeCountInput2, pass);
  if (SeasonPass* running = count ? RunningPass(pass) : nullptr) running->Tasks().SetMergeTaskCount(*count);
}

void GamePassView::FinishAll(int pass) {
  if (SeasonPass* running = RunningPass(pass)) running->Tasks().SetNormalTasksFinish();
}

void GamePassView::RenewTasks(int pass) {
  if (SeasonPass* running = RunningPass(pass)) running->RefreshAllTaskWhenDayChange(true);
}

void GamePassView::End(int pass) {
  if (SeasonPass* running = RunningPass(pass)) running->EndActivity();
}

void GamePassView::Forget(int pass) {
  if (HasPlayer()) Pass(pass).ForgetLast();
}

}  // namespace game
