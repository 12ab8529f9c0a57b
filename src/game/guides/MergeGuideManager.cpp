#include "game/guides/MergeGuideManager.h"

#include "game/core/StandIn.h"

namespace game {

bool MergeGuideManager::IsInGuide() {
  StandIn();
  return false;
}

}  // namespace game
