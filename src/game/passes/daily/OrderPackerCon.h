#pragma once

#include <optional>

#include "engine/anim/Tween.h"
#include "game/orders/bar/SmallSideCard.h"
#include "game/passes/daily/BoutiqueDayProxy.h"

namespace game {

/// The card of boutique day beside the guests. It shows the progress on the track, and a tap opens it.
class OrderPackerCon : public SmallSideCard {
  PARTS((engine::Label, LevelText))
  CLICKS(OnClick)

 public:
  void Fresh() override;
  /// Fills the bar, level by level, from the progress that it showed last.
  void Show(const BoutiqueDayProxy::Progress& progress);
  engine::SceneObject& TicketGoal() const { return Icon->Object(); }
  void OnClick();

 private:
  void ShowLevel(int level) { LevelText->SetText(engine::ToText(level)); }
  void ShowTickets(float tickets, int needed);
  engine::Routine AwaitEnd();

  std::optional<BoutiqueDayProxy::Progress> shown_;
  engine::TweenHandle filling_;
  engine::RoutineHandle awaiting_;
};

}  // namespace game
