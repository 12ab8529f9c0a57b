#include "game/guides/home/MergeUIGuideManager.h"

#include "game/core/StandIn.h"

namespace game {

bool MergeUIGuideManager::IsInGuide(UIGuideType) {
  StandIn();
  return false;
}

}  // namespace game
