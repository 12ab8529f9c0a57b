#pragma once

#include "game/orders/bar/SmallSideCard.h"

namespace game {

/// The coin race's card beside the guests. It shows the player's coins and place, or the prize that waits for them.
class CoinMatchOrderItem : public SmallSideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::CoinRaceRanked, EventId::CoinRaceCompleted}; }
  void OnClick();
};

}  // namespace game
