#pragma once

#include <span>

#include "game/shop/store/MergePurchaseDialog.h"

namespace game {

enum class Payment { Money, ForGems, Film };

/// A button with a price, and where it stands.
struct PricedButton {
  const char* button;
  const char* product;  ///< none where the shop keeps no record
  Payment payment;
  int form;
  PurchaseModule module = PurchaseModule::None;  ///< of the store
  void (*open)() = nullptr;                      ///< for whoever still lacks it, where that takes more than the form
  int (*has)() = nullptr;                        ///< what it gives besides goods, as a number that rises
  float seconds = 1.2f;                          ///< until it can be tapped
};

/// Those that stand elsewhere than in the shop.
std::span<const PricedButton> ButtonsElsewhere();

}  // namespace game
