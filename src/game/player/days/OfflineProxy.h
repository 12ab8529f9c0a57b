#pragma once

#include <cstdint>

#include "game/player/saving/BaseProxy.h"

namespace game {

/// Unix timestamps; 0 for never.
struct OfflineModel {
  FIELDS((int64_t, LeaveTime),  // when the player was last here
         (int64_t, EnterMergeTime))
};

class OfflineProxy : public ModelProxy<OfflineModel, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "OfflineProxy";
  OfflineProxy() : ModelProxy(kName) {}

  void SetEnterMergeTime(int64_t unixSeconds) {
    Model().EnterMergeTime = unixSeconds;
    Save();
  }
};

}  // namespace game
