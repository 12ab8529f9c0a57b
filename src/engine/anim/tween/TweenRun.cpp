#include "engine/anim/tween/TweenRun.h"

#include <cmath>

#include "engine/base/run/Log.h"
#include "engine/scene/SceneObject.h"

namespace engine {

TweenRun::TweenRun(const TweenOwner& owner) : part_(owner.part), onPart_(owner.part != nullptr) {
  BelongTo(owner.object);
}

double TweenRun::Total() const {
  return loops < 0 && length > 0 ? std::numeric_limits<double>::infinity() : delay + length * std::abs(loops);
}

float TweenRun::ProgressAt(double part) const {
  return curve ? curve->At(static_cast<float>(part)) : Eased(ease, static_cast<float>(part));
}

template <class F>
void TweenRun::Call(const F& callback, const char* name) {
  try {
    callback();
  } catch (const std::exception& thrown) {
    Log::Exception(thrown, std::string(name) + " of a tween on " + (Owner() ? Owner()->Path() : "a destroyed object"));
  }
}

void TweenRun::MoveTo(double time) {
  if (onPart_ && !part_) End();
  if (time > Total() - kTolerance) time = Total();
  if (ended_ || time == time_) return;
  const bool forwards = time > time_;
  time_ = time;
  if (time < delay - kTolerance && (forwards || !begun_)) return;

  const std::shared_ptr<TweenRun> alive = shared_from_this();
  const bool outermost = !std::exchange(moving_, true);
  const double elapsed = std::max(time - delay, 0.0);
  int leg = length > 0 ? static_cast<int>((elapsed + kTolerance) / length) : loops;
  double part = length > 0 ? std::max(elapsed / length - leg, 0.0) : 1;
  if (loops >= 0 && leg >= loops) {
    leg = loops - 1;
    part = 1;
  }
  const bool back = loop == Loop::ThereAndBack && leg % 2 == 1;
  const auto show = [&] {
    if (!std::exchange(begun_, true)) Begin();
    Show(leg, ProgressAt(back ? 1 - part : part));
  };
  Call(show, "A change");
  if (!ended_ && onStep) Call(onStep, "OnStep");
  if (!ended_ && onDone && forwards && time_ >= Total()) Call(onDone, "OnDone");
  if (outermost) moving_ = false;
  if (ended_) End();
}

void TweenRun::Rewind() {
  if (ended_ || time_ == kBefore) return;
  time_ = kBefore;
  if (begun_) ShowStart();
}

void TweenRun::Complete() {
  if (ended_) return;
  if (loops < 0) loops = length > 0 ? std::max(1, static_cast<int>(std::ceil((time_ - delay) / length))) : 1;
  MoveTo(Total());
  End();
}

// `onKill` is always the last callback: a tween that ends inside another of its callbacks calls it only afterwards.
void TweenRun::End() {
  const std::shared_ptr<TweenRun> alive = weak_from_this().lock();
  if (!std::exchange(ended_, true)) Leave();
  if (moving_ || std::exchange(notified_, true)) return;
  NotifyKilled();
  onStep = onDone = onKill = nullptr;  // the callbacks may own this tween's handle, which would keep it alive
}

void TweenRun::Forget() {
  ended_ = notified_ = true;
  Leave();
}

void TweenRun::NotifyKilled() {
  if (onKill) Call(onKill, "OnKill");
}

}  // namespace engine
