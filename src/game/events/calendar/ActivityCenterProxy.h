#pragma once

#include <vector>

#include "engine/base/values/Contains.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

struct ActivityCenterModel {
  FIELDS((std::vector<int>, FinishedActivityIDs))
};

/// Records the runs of timed events that the player has seen end, by their ids in the calendar.
class ActivityCenterProxy : public ModelProxy<ActivityCenterModel> {
 public:
  static constexpr const char* kName = "ActivityCenterProxy";
  ActivityCenterProxy() : ModelProxy(kName) {}

  bool HasFinishedActivity(int id) const {
    const std::vector<int>& ids = Model().FinishedActivityIDs;
    return engine::Contains(ids, id);
  }
  void FinishedActivity(int id) {
    if (HasFinishedActivity(id)) return;
    Model().FinishedActivityIDs.push_back(id);
    Save();
  }
};

}  // namespace game
