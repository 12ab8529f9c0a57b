#pragma once

#include "game/orders/bar/SmallSideCard.h"

namespace game {

/// The pass's card beside the guests. It shows the progress towards the next level.
class OrderGamePassExpItem : public SmallSideCard {
  CLICKS(OnClick)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::PassTaskAdded}; }
  void OnClick();
};

}  // namespace game
