#include "game/ui/WebImageManager.h"

#include "game/core/StandIn.h"

namespace game {

void WebImageManager::Init(int) {
  StandIn();
}

}  // namespace game
