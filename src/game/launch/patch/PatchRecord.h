#pragma once

#include <string>

#include "engine/base/run/Clock.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Tells the records what became of a part of the patching.
void RecordPatch(const std::string& action, bool failed, const Properties& besides = {});

/// Since when something runs, for the records: in milliseconds.
class PatchWatch {
 public:
  void Begin() { began_ = engine::Clock::Instance().GameTime(); }
  double Seconds() const { return engine::Clock::Instance().GameTime() - began_; }
  std::string UsedTime() const;

 private:
  double began_ = 0;
};

}  // namespace game
