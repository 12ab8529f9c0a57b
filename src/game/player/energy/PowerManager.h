#pragma once

#include <cstdint>

#include "engine/base/values/OrderedMap.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Restores energy over time and shows the time until the next point.
class PowerManager : public MonoSingleton<PowerManager> {
 public:
  /// Starts by adding the energy restored since the last run.
  void Init();
  void OnPaused(bool paused) override;

 private:
  void Tick(int64_t);
  /// Reports to analytics how much energy each box has used since the last report.
  void Report(int64_t);

  engine::OrderedMap<std::string, int> reported_;
  bool recovering_ = false;
};

}  // namespace game
