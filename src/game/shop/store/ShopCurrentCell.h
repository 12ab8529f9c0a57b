#pragma once

#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The store itself. A red dot says that it has something for a film, a flag that the daily offers are new ones.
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
