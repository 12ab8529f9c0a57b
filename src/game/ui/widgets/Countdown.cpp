/*
 * Writes the time left into the label of its own object once a second, and calls the owner's
 * function at the end. Follow shows the first value at once and starts Count if the object is
 * active; otherwise OnEnabled starts it later, as secondsLeft_ is still set.
 */
#include "game/ui/widgets/Countdown.h"

#include <algorithm>
#include <utility>

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

void Countdown::Follow(std::function<int64_t()> secondsLeft, std::function<void()> whenOver) {
  secondsLeft_ = std::move(secondsLeft);
  whenOver_ = std::move(whenOver);
  counting_.Stop();
  Show();
  if (Object().ActiveInTree()) counting_ = Start(Count());
}

void Countdown::Stop() {
  counting_.Stop();
  secondsLeft_ = nullptr;
  whenOver_ = nullptr;
}

std::string Countdown::AsClock(int64_t seconds) {
  return TimeUtils::TimeFormat(static_cast<int>(seconds), TimeUtils::TimeFormatType::HH_MM_SS, "{0}:{1}:{2}", true);
}

void Countdown::OnEnabled() {
  if (secondsLeft_ && !counting_.Running()) counting_ = Start(Count());
}

bool Countdown::Show() {
  const int64_t left = std::max<int64_t>(secondsLeft_(), 0);
  engine::RequirePart<engine::Label>(Object()).SetText(format_ ? format_(left) : TimeUtils::FormatActivityTime(left));
  return left > 0;
}

engine::Routine Countdown::Count() {
  // Keeps `whenOver` from running inside Follow when no time is left from the start.
  co_await engine::NextFrame();
  while (Show()) co_await engine::Seconds(1);
  secondsLeft_ = nullptr;
  // Both members are emptied before the call, so that functions stored by a new Follow inside it
  // are kept.
  const std::function<void()> whenOver = std::exchange(whenOver_, nullptr);
  if (whenOver) whenOver();
}

}  // namespace game
