#pragma once

#include "engine/base/run/Clock.h"
#include "engine/input/Input.h"
#include "engine/scene/Routine.h"

namespace game {

/// Waits for some seconds, or until the player taps anywhere. Use it when there is only something to look at.
inline engine::Routine SecondsOrTap(double seconds) {
  const double end = engine::Clock::Instance().GameTime() + seconds;
  co_await engine::Until(
      [end] { return engine::Clock::Instance().GameTime() >= end || engine::Input::Instance().Down(); });
}

}  // namespace game
