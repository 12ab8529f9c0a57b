#pragma once

#include "game/guides/UIGuideType.h"

/// Points at what is new on the home page.
namespace game::MergeUIGuideManager {

bool IsInGuide(UIGuideType type);

}  // namespace game::MergeUIGuideManager
