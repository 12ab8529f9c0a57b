#pragma once

#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"
#include "game/player/lessons/UIGuideType.h"

namespace game {

/// What the player is being taught just now; from the guides. Whatever comes up by itself waits until then.
class Teaching : public engine::Singleton<Teaching> {
 public:
  /// Somebody leads him, at the counter or at home.
  Slot<bool()> IsInGuide{"Teaching::IsInGuide"};
  /// What he is shown on a page.
  Slot<UIGuideType()> CurrGuide{"Teaching::CurrGuide"};
};

}  // namespace game
