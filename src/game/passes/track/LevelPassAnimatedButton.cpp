/*
 * Derives the scale from the shared clock instead of summing frame times, so buttons enabled at
 * different moments still agree.
 */
#include "game/passes/track/LevelPassAnimatedButton.h"

#include <cmath>
#include <numbers>

#include "engine/base/run/Clock.h"
#include "engine/scene/SceneObject.h"

namespace game {

void LevelPassAnimatedButton::OnFrame(float) {
  constexpr double kSmall = 1, kLarge = 1.1, kPeriod = 2;
  const double turn = std::fmod(engine::Clock::Instance().RealTime(), kPeriod) / kPeriod;
  // A quarter through the period the scale is 1, three quarters through it is 1.1.
  const double swell = (1 + std::sin(-2 * std::numbers::pi * turn)) / 2;
  Object().Place().SetScale(static_cast<float>(std::lerp(kSmall, kLarge, swell)));
}

}  // namespace game
