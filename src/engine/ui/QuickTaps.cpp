#include "engine/ui/QuickTaps.h"

#include <algorithm>

#include "engine/base/run/Clock.h"
#include "engine/ui/Group.h"

namespace engine {
namespace {

// After that many seconds, a player who still taps means what they see now.
constexpr double kNoticeSeconds = 1.5;

double Now() {
  return Clock::Instance().RealTime();
}

}  // namespace

void QuickTaps::Welcome(SceneObject& newcomer) {
  std::erase_if(newcomers_, [](const Newcomer& one) { return Now() - one.appearedAt >= kNoticeSeconds; });
  newcomers_.push_back({newcomer, Now()});
}

void QuickTaps::OnDisappeared(const SceneObject& object) {
  if (tapped_ && tapped_->IsWithin(object)) disappearedAt_ = Now();
}

bool QuickTaps::Tap(Vec2 at, SceneObject* top) {
  constexpr double kBeforeAnyChange = 0;
  if (!GoOn(at)) since_ = Now();
  const bool isMeant = !top || (!IsTooNew(at, *top) && !IsTooSoonAfter(disappearedAt_, at));
  // After a tap that does nothing, the quick taps that follow are meant no more than this one
  if (top && (!isMeant || !Group::AllowsUse(*top))) since_ = kBeforeAnyChange;
  tapped_ = isMeant ? top : nullptr;
  lastAt_ = at;
  lastTime_ = Now();
  return isMeant;
}

bool QuickTaps::MayHaveMissed(double changedAt, Vec2 at) const {
  return GoOnSince(changedAt, at) && Now() - changedAt < kNoticeSeconds;
}

bool QuickTaps::IsTooNew(Vec2 at, const SceneObject& top) const {
  return std::ranges::any_of(newcomers_, [&](const Newcomer& one) {
    return one.object && top.IsWithin(*one.object) && IsTooSoonAfter(one.appearedAt, at);
  });
}

bool QuickTaps::IsTooSoonAfter(double changedAt, Vec2 at) const {
  constexpr double kReactionSeconds = 0.3, kQuickTapSeconds = 0.6;
  const bool isNew = Now() - changedAt < kReactionSeconds && SinceLast() < kQuickTapSeconds;
  return IsSameSpot(at) && (isNew || MayHaveMissed(changedAt, at));
}

bool QuickTaps::GoOn(Vec2 at) const {
  constexpr double kPause = 0.4;
  return SinceLast() < kPause && IsSameSpot(at);
}

bool QuickTaps::IsSameSpot(Vec2 at) const {
  constexpr float kFingertip = 90;
  return (at - lastAt_).Length() < kFingertip;
}

double QuickTaps::SinceLast() const {
  return Now() - lastTime_;
}

}  // namespace engine
