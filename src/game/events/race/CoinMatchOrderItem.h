#pragma once

#include "game/orders/bar/SmallSideCard.h"

namespace game {

/// The coin race's card beside the guests. It shows the player's coins and place. Until the player joins the race, no
/// coins count and the card invites them to.
class CoinMatchOrderItem : public SmallSideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::CoinRaceRanked, EventId::CoinRaceCompleted}; }
  void OnClick();
};

}  // namespace game
