#include "game/passes/season/counter/PassTaskPopUI.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"

namespace game {

void PassTaskPopPanel::Fresh(const engine::Sprite* sprite, const GamePassTaskModel& task) {
  icon->SetSprite(sprite);
  progressNum->SetText(engine::ToText(task.num) + "/" + engine::ToText(task.showMaxNum));
}

void PassTaskPopItem::Show(const GamePassTaskModel& task, int bigType, const engine::Sprite* icon, float shownX,
                           float hiddenX) {
  constexpr float kSlideSeconds = 0.5f, kStaySeconds = 2.5f;
  taskType_ = task.taskType;
  bigType_ = bigType;
  for (int i = 0; i < std::ssize(panels); ++i) panels[i]->Object().SetActive(i == bigType - 1);
  if (bigType <= std::ssize(panels)) panels[bigType - 1]->Fresh(icon, task);
  Object().SetActive(true);
  Object().SetLastSibling();
  moving_.Kill();
  moving_ = engine::Sequence(Object())
                .Append(engine::Tween(*this).WorldX(shownX, kSlideSeconds))
                .Wait(kStaySeconds)
                .Append(engine::Tween(*this).WorldX(hiddenX, kSlideSeconds))
                .Call([this] { Object().SetActive(false); });
}

void PassTaskPopUI::OnCreated() {
  for (const auto& card : popItems) card->Object().Place().SetWorld(hidePointTf->Place().World());
}

void PassTaskPopUI::OnEnabled() {
  EventManager::Instance().AddEventListener(EventId::PassTaskAdded, engine::On<&PassTaskPopUI::OnTaskAdded>(this));
  showing_ = Start(ShowWaiting());
}

void PassTaskPopUI::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::PassTaskAdded, engine::On<&PassTaskPopUI::OnTaskAdded>(this));
  showing_.Stop();
}

void PassTaskPopUI::OnTaskAdded(engine::Args& args) {
  if (args.Get<int>(0) != edition_.screen) return;
  if (const GamePassTaskModel* task = Tasks().FindTask(args.Get(1, 0))) Show(*task);
}

void PassTaskPopUI::Show(const GamePassTaskModel& task) {
  const auto isSameType = [&](int id) {
    const GamePassTaskModel* other = Tasks().FindTask(id);
    return !other || other->taskType == task.taskType;
  };
  const auto isSmaller = [&](int id) {
    const GamePassTaskModel* other = Tasks().FindTask(id);
    return other && isSameType(id) && other->showMaxNum < task.showMaxNum;
  };
  int kept = task.taskId;
  if (edition_.popsUpSmallerTasks) {
    const auto smaller = std::find_if(waitShowTask_.begin(), waitShowTask_.end(), isSmaller);
    if (smaller != waitShowTask_.end()) kept = *smaller;
  }
  std::erase_if(waitShowTask_, isSameType);
  waitShowTask_.push_back(kept);
  showing_.Stop();
  showing_ = Start(ShowWaiting());
}

engine::Routine PassTaskPopUI::ShowWaiting() {
  constexpr float kApart = 0.6f;
  co_await engine::NextFrame();
  while (!waitShowTask_.empty()) {
    const GamePassTaskModel* task = Tasks().FindTask(waitShowTask_.front());
    waitShowTask_.pop_front();
    if (task) ShowPop(*task);
    co_await engine::Seconds(kApart);
  }
}

// Drops the task if all cards are in use.
void PassTaskPopUI::ShowPop(const GamePassTaskModel& task) {
  const int bigType = engine::Parse<int>(Tasks().GetConfigByTaskId(task.taskId)->BigType);
  auto card = std::find_if(popItems.begin(), popItems.end(),
                           [&](const auto& one) { return one->IsShown() && one->IsFor(task, bigType); });
  if (card == popItems.end()) {
    card = std::find_if(popItems.begin(), popItems.end(), [](const auto& one) { return !one->IsShown(); });
  }
  if (card == popItems.end()) return;
  const engine::Sprite* icon = taskIcons[std::clamp<int>(task.taskType, 1, std::ssize(taskIcons)) - 1]->Sprite();
  (*card)->Show(task, bigType, icon, showPointTf->Place().World().x, hidePointTf->Place().World().x);
}

}  // namespace game
