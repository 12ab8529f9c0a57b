#pragma once

#include <string>

#include "engine/base/run/Clock.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Records the result of one stage of the patching for analytics.
void RecordPatch(const std::string& action, bool failed, const Properties& extra = {});

/// Measures how long a stage takes. UsedTime() is in milliseconds, as analytics expects.
class PatchTimer {
 public:
  void Begin() { began_ = engine::Clock::Instance().GameTime(); }
  double Seconds() const { return engine::Clock::Instance().GameTime() - began_; }
  std::string UsedTime() const;

 private:
  double began_ = 0;
};

}  // namespace game
