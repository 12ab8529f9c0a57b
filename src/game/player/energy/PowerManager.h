#pragma once

#include <cstdint>

#include "engine/base/values/OrderedMap.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Lets the energy grow with time and shows the time to the next piece.
class PowerManager : public MonoSingleton<PowerManager> {
 public:
  /// Begins with what has grown since the last run.
  void Init();
  void OnPaused(bool paused) override;

 private:
  void Tick(int64_t);
  /// Tells the records which boxes took how much since the last time.
  void Report(int64_t);

  engine::OrderedMap<std::string, int> reported_;
  bool growing_ = false;
};

}  // namespace game
