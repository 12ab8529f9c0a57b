#pragma once

#include <string>

#include "engine/base/run/Clock.h"
#include "game/core/utils/AppUtility.h"
#include "game/core/utils/Properties.h"

namespace game {

/// What the stages of patching have in common.
namespace ABUtils {

/// Returns the version of the resources that came with the app.
inline int NativeResourceVersion() {
  return AppUtility::GetAppVersionCode();
}
/// Records the result of one stage for analytics.
void Record(const std::string& action, bool failed, const Properties& extra = {});

}  // namespace ABUtils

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
