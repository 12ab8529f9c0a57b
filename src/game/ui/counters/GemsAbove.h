#pragma once

#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// A second diamond counter, above a dialog in which the player may spend them. Uses the layout "GemsAbove".
class GemsAbove : public engine::Component {
  PARTS((DiamondCurrentCell, Diamond))

 public:
  /// Shows the counter over the board only. Other pages, such as the store, have their own.
  void Show(bool mayPay);
};

}  // namespace game
