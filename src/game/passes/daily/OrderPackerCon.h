#pragma once

#include <optional>

#include "engine/anim/Tween.h"
#include "game/orders/bar/SideCard.h"
#include "game/passes/daily/BoutiqueDayProxy.h"

namespace game {

/// The card of boutique day: how far the tickets have led. A tap opens the track.
class OrderPackerCon : public SideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  /// Fills up level by level from what it showed last.
  void Show(const BoutiqueDayProxy::Progress& progress);
  const engine::SceneObject& TicketGoal() const { return Icon->Object(); }
  void OnClick();

 private:
  void ShowTickets(float tickets, int needed);
  engine::Routine AwaitEnd();

  std::optional<BoutiqueDayProxy::Progress> shown_;
  engine::TweenHandle filling_;
  engine::RoutineHandle awaiting_;
};

}  // namespace game
