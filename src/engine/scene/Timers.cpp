#include "engine/scene/Timers.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"
#include "engine/scene/Belonging.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

constexpr double kAlmostDue = 0.0005;

double Now(TimeKind kind) {
  const Clock& clock = Clock::Instance();
  return kind == TimeKind::Game ? clock.GameTime() : clock.RealTime();
}

}  // namespace

struct Timers::Timer final : Belonging {
  Timer(SceneObject& owner) { BelongTo(owner); }
  void OnOwnerGone() override { done = true; }

  Id id = 0;
  TimeKind kind = TimeKind::Game;
  double due = 0, period = 0;
  bool again = false;
  std::function<void()> action;
  bool done = false;
};

Timers::Timers() = default;
Timers::~Timers() = default;

Timers::Id Timers::Add(SceneObject& owner, double seconds, bool again, std::function<void()> action, TimeKind kind) {
  auto timer = std::make_unique<Timer>(owner);
  timer->id = ++last_;
  timer->kind = kind;
  timer->due = Now(kind) + seconds;
  timer->period = seconds;
  timer->again = again;
  timer->action = std::move(action);
  timers_.push_back(std::move(timer));
  return last_;
}

Timers::Id Timers::After(SceneObject& owner, double seconds, std::function<void()> action, TimeKind kind) {
  return Add(owner, seconds, false, std::move(action), kind);
}

Timers::Id Timers::Every(SceneObject& owner, double seconds, std::function<void()> action, TimeKind kind) {
  return Add(owner, seconds, true, std::move(action), kind);
}

void Timers::Cancel(Id id) {
  for (const auto& timer : timers_) {
    if (timer->id == id) timer->done = true;
  }
}

void Timers::Run() {
  for (size_t i = 0, end = timers_.size(); i < end; ++i) {
    Timer& timer = *timers_[i];
    const double now = Now(timer.kind);
    if (timer.done || now < timer.due - kAlmostDue) continue;
    timer.due += timer.period;
    if (timer.due < now) timer.due = now + timer.period;
    timer.done = !timer.again;
    TryOrLog("a timer", timer.action);
  }
  std::erase_if(timers_, [](const auto& timer) { return timer->done; });
}

}  // namespace engine
