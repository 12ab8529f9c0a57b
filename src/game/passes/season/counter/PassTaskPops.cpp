#include "game/passes/season/counter/PassTaskPops.h"

#include <algorithm>

#include "engine/base/text/Numbers.h"
#include "game/passes/season/GamePassProxy.h"

namespace game {

void PassTaskPopItem::OnCreated() {
  engine::Place& place = Object().Place();
  const float toEdge = place.Local().x + place.Box().Max().x - Object().Parent()->Place().Box().Min().x;
  rest_ = place.Anchored().x;
  away_ = rest_ - toEdge;
  place.SetAnchored({away_, place.Anchored().y});
}

void PassTaskPopItem::Show(const GamePassTaskModel& task) {
  constexpr float kMove = 0.5f, kStay = 2.5f;
  taskId_ = task.taskId;
  const int last = static_cast<int>(taskIcons.size());
  icon->SetSprite(taskIcons[std::clamp(task.taskType, 1, last) - 1]->Sprite());
  progressNum->SetText(engine::ToText(task.num) + "/" + engine::ToText(task.showMaxNum));
  moving_.Kill();
  moving_ = engine::Sequence(Object())
                .Append(engine::Tween(Object()).AnchoredX(rest_, kMove).Ease(engine::Ease::OutQuad))
                .Wait(kStay)
                .Append(engine::Tween(Object()).AnchoredX(away_, kMove).Ease(engine::Ease::InQuad));
}

void PassTaskPops::OnEnabled() {
  waiting_.clear();
  EventManager::Instance().AddEventListener(EventId::PassTaskAdded, engine::On<&PassTaskPops::OnTaskAdded>(this));
  Start(ShowWaiting());
}

void PassTaskPops::OnDisabled() {
  EventManager::Instance().RemoveEventListener(EventId::PassTaskAdded, engine::On<&PassTaskPops::OnTaskAdded>(this));
}

/// One order may count for several tasks: a single card speaks for all that count the same.
void PassTaskPops::OnTaskAdded(engine::Args& args) {
  if (args.Get<int>(0) != kLanternPass.screen) return;
  const int added = args.Get(1, 0);
  const auto typeOf = [](int id) {
    const GamePassTaskModel* task = LanternPass().FindTask(id);
    return task ? task->taskType : 0;
  };
  std::erase_if(waiting_, [&](int id) { return typeOf(id) == typeOf(added); });
  waiting_.push_back(added);
}

/// One after the other. Where all cards are busy with others, it is not told.
engine::Routine PassTaskPops::ShowWaiting() {
  constexpr float kBetween = 0.6f;
  while (true) {
    co_await engine::Until([this] { return !waiting_.empty(); });
    const int id = waiting_.front();
    waiting_.pop_front();
    const auto find = [this](int shown) {
      return std::find_if(popItems.begin(), popItems.end(), [=](const auto& card) { return card->TaskId() == shown; });
    };
    const auto same = find(id), card = same == popItems.end() ? find(0) : same;
    const GamePassTaskModel* task = LanternPass().FindTask(id);
    if (!task || card == popItems.end()) continue;
    (*card)->Show(*task);
    co_await engine::Seconds(kBetween);
  }
}

}  // namespace game
