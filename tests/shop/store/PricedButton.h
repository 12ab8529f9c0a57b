#pragma once

#include <span>

#include "game/shop/store/MergePurchaseDialog.h"

namespace game {

enum class Payment { Money, ForGems, ForAd };

/// A button with a price, and where to find it.
struct PricedButton {
  const char* button;
  const char* product;  ///< null if the shop keeps no record of it
  Payment payment;
  int form;
  PurchaseModule module = PurchaseModule::None;  ///< section of the store that contains it
  void (*open)() = nullptr;  ///< opens the form for a player who lacks the goods, if that takes more than opening it
  int (*has)() = nullptr;    ///< counts what the button gives besides goods
  float seconds = 1.2f;      ///< seconds until it can be tapped
};

/// Returns the priced buttons outside the shop.
std::span<const PricedButton> ButtonsElsewhere();

}  // namespace game
