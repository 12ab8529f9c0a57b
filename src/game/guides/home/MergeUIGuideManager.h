#pragma once

#include "game/guides/UIGuideType.h"

/// Points at what is new on the home page.
namespace game::MergeUIGuideManager {

/// What it points at now, or None.
UIGuideType CurrGuide();
inline bool IsInGuide(UIGuideType type) {
  return type == CurrGuide();
}

}  // namespace game::MergeUIGuideManager
