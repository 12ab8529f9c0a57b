#pragma once

#include "engine/base/run/PerRun.h"
#include "game/core/Slot.h"
#include "game/player/lessons/UIGuideType.h"

namespace game {

/// Tells whether a guide is running. Pop-ups that open by themselves wait until it is over. The guides supply the
/// answers.
class Teaching : public engine::Singleton<Teaching> {
 public:
  /// Whether the player is being guided, at the counter or at home.
  Slot<bool()> IsInGuide{"Teaching::IsInGuide"};
  /// The guide that points at something on a page.
  Slot<UIGuideType()> CurrGuide{"Teaching::CurrGuide"};
};

}  // namespace game
