#pragma once

#include <string>

#include "engine/base/PerRun.h"
#include "engine/scene/Timers.h"

namespace game {

/// Lets the player wait for an ad, and nothing else, for some seconds.
class LoadingOverlay : public engine::Singleton<LoadingOverlay> {
 public:
  /// Instead of one that is open.
  void Open(double seconds);
  void Close();

 private:
  bool open_ = false;
  engine::Timers::Id timer_ = 0;
};

/// Shows the text of that key for a moment.
void Toast(const std::string& key);

}  // namespace game
