#pragma once

#include "game/orders/bar/SideCard.h"

namespace game {

/// The coin race beside the guests: how far the player is, and where that puts him. Before he sets off no coin counts,
/// and it asks him to.
class CoinMatchOrderItem : public SideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::CoinRaceRanked, EventId::CoinRaceCompleted}; }
  void OnClick();
};

}  // namespace game
