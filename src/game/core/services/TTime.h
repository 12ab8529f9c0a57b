#pragma once

// Nothing in the game uses this yet.

#include "engine/base/run/Clock.h"

/// The engine's clock under the names that game rules use. Times are in seconds.
namespace game::TTime {

inline double timeScale() {
  return engine::Clock::Instance().TimeScale();
}
inline void SetTimeScale(double scale) {
  engine::Clock::Instance().SetTimeScale(scale);
}
inline void ResumeTimeScale() {
  SetTimeScale(1);
}
inline double unscaledTime() {
  return engine::Clock::Instance().RealTime();
}
inline double realtimeSinceStartup() {
  return engine::Clock::Instance().RealTime();
}

}  // namespace game::TTime
