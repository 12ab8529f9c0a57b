#pragma once

#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// The gems of the counter once more, bright above a dialog that they may pay for: the layout "GemsAbove".
class GemsAbove : public engine::Component {
  PARTS((DiamondCurrentCell, Diamond))

 public:
  /// Only over the board: other pages have their gems elsewhere, the store among them.
  void Show(bool mayPay);
};

}  // namespace game
