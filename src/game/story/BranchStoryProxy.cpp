#include "game/story/BranchStoryProxy.h"

#include "game/core/StandIn.h"

namespace game {

bool BranchStoryProxy::InVersion(int) {
  StandIn();
  return false;
}

}  // namespace game
