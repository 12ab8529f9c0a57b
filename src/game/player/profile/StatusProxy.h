#pragma once

#include <string>

#include "game/player/profile/StatusModel.h"
#include "game/player/saving/BaseProxy.h"

namespace game {

class StatusProxy : public ModelProxy<StatusModel> {
 public:
  static constexpr const char* kName = "StatusProxy";
  StatusProxy() : ModelProxy(kName) {}

  /// An id for this run of the game.
  static const std::string& RestartMark();
};

}  // namespace game
