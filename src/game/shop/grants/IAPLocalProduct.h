#pragma once

#include <string_view>
#include <vector>

namespace game {

/// A product that isn't in any table: gems and boosters for players of the three-match game.
struct IAPLocalProduct {
  std::string_view ProductId;
  int DiamondCount, BombNum, ColorBombNum, HorizontalBombNum, VerticalBombNum;
  float Price, OriginPrice;
  int LiveNoConsumeDuration;  ///< seconds in which no life is lost

  /// Returns nullptr for all other products.
  static const IAPLocalProduct* Find(std::string_view productId);
  static std::vector<std::string_view> KeyList();
  /// Grants the contents and shows them. `source` is for analytics.
  void Grant(std::string_view source) const;
};

}  // namespace game
