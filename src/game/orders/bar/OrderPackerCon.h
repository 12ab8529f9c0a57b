#pragma once

#include <optional>

#include "engine/anim/Tween.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The card of boutique day: how far the tickets have led. A tap opens the track.
class OrderPackerCon : public engine::Component {
  PARTS((engine::Image, Progress), (engine::Label, ProgressText), (engine::Label, LevelText),
        (Countdown, CountDownText), (engine::SceneObject, TicketIcon), (engine::SceneObject, RedDot))
  CLICKS(OnClick)

 public:
  /// Hidden while no such day is.
  void Refresh();
  /// Fills up level by level from what it showed last.
  void Show(const BoutiqueDayProxy::Progress& progress);
  const engine::SceneObject& TicketGoal() const { return *TicketIcon; }
  void OnClick();

 private:
  void ShowTickets(int level, float tickets, int needed);

  std::optional<BoutiqueDayProxy::Progress> shown_;
  engine::TweenHandle filling_;
};

}  // namespace game
