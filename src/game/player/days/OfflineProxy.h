#pragma once

#include <cstdint>

#include "game/core/utils/TimeUtils.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

/// Unix timestamps; 0 for never.
struct OfflineModel {
  FIELDS((sys_seconds, LeaveTime),  // when the player was last here
         (sys_seconds, EnterMergeTime))
};

class OfflineProxy : public ModelProxy<OfflineModel, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "OfflineProxy";
  OfflineProxy() : ModelProxy(kName) {}

  void SetEnterMergeTime(sys_seconds time) {
    Model().EnterMergeTime = time;
    Save();
  }
};

}  // namespace game
