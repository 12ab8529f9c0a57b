#pragma once

#include <string_view>

namespace game {

/// A product that stands in no table: gems and boosters for players of the three-match game.
struct IAPLocalProduct {
  std::string_view ProductId;
  int DiamondCount, BombNum, ColorBombNum, HorizontalBombNum, VerticalBombNum;
  float Price, OriginPrice;
  int LiveNoConsumeDuration;  ///< seconds in which no life is lost

  /// None for what stands in the table.
  static const IAPLocalProduct* Find(std::string_view productId);
  /// Gives all of it and shows it. `source` is that of the records.
  void Grant(std::string_view source) const;
};

}  // namespace game
