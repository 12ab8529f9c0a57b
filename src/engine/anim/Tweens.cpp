#include "engine/anim/Tweens.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/scene/SceneObject.h"

namespace engine {

Tweens::~Tweens() {
  for (const Active& one : active_) one.run->Forget();
}

// A tween that is created after this step's Run() catches up in the next one. So it ends together with a wait of the
// same length that began beside it.
void Tweens::Add(std::shared_ptr<TweenRun> run) {
  active_.push_back({std::move(run), Clock::Instance().Frame() == lastFrame_ ? lastStep_ : 0});
}

void Tweens::Run(double seconds) {
  lastFrame_ = Clock::Instance().Frame();
  lastStep_ = seconds;
  const size_t count = active_.size();
  size_t kept = 0;
  for (size_t i = 0; i < count; ++i) {
    Active now = std::move(active_[i]);
    if (now.run->Ended() || now.run->Inside()) continue;
    now.time += seconds;
    now.run->MoveTo(now.time);
    if (now.run->Finished()) {
      now.run->End();
    } else {
      active_[kept++] = std::move(now);
    }
  }
  active_.erase(active_.begin() + static_cast<ptrdiff_t>(kept), active_.begin() + static_cast<ptrdiff_t>(count));
}

int Tweens::Count() const {
  return static_cast<int>(std::count_if(active_.begin(), active_.end(), [](const Active& one) {
    return one.run && !one.run->Ended() && !one.run->Inside();
  }));
}

namespace {

// Returns them in the order in which they were created.
template <class Chosen>
std::vector<std::shared_ptr<TweenRun>> RunningOn(const SceneObject& object, Chosen chosen) {
  std::vector<std::shared_ptr<TweenRun>> found;
  for (TweenRun* run : object.GetRunning<TweenRun>()) {
    if (!run->Inside() && chosen(*run)) found.push_back(run->shared_from_this());
  }
  std::reverse(found.begin(), found.end());
  return found;
}

}  // namespace

void Tweens::Kill(SceneObject& object) {
  for (const auto& run : RunningOn(object, [](const TweenRun& one) { return !one.Part(); })) run->End();
}

void Tweens::Kill(Component& part) {
  for (const auto& run : RunningOn(part.Object(), [&](const TweenRun& one) { return one.Part() == &part; })) run->End();
}

void Tweens::KillAll(SceneObject& object) {
  for (const auto& run : RunningOn(object, [](const TweenRun&) { return true; })) run->End();
}

void Tweens::CompleteAll(SceneObject& object) {
  for (const auto& run : RunningOn(object, [](const TweenRun&) { return true; })) run->Complete();
}

}  // namespace engine
