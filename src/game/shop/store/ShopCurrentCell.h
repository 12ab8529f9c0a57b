#pragma once

#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The button that opens the store. A red dot means that the store has something for an ad, a flag that there are new
/// daily offers.
class ShopCurrentCell : public BaseCurrentCell {
  PARTS((engine::SceneObject, RedDot), (engine::SceneObject, DailyOfferRefreshHint))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnClickShop();

 private:
  void OnNewOffers(engine::Args&);
  engine::Routine ShowHint();

  engine::RoutineHandle showingDot_, showingHint_;
};

}  // namespace game
