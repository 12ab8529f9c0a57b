#include "game/guides/home/MergeUIGuideManager.h"

#include "game/core/StandIn.h"

namespace game {

UIGuideType MergeUIGuideManager::CurrGuide() {
  StandIn();
  return UIGuideType::None;
}

}  // namespace game
