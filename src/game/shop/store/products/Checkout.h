#pragma once

#include <string>
#include <string_view>

#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"
#include "game/player/profile/TransferScenes.h"

/// How the store takes payments.
namespace game::Checkout {

/// Asks for what the product costs, money, gems or a film, and gives the goods once it is paid. Money for one product
/// is asked for once at a time, however often the button is tapped.
void Buy(const DRMergePurchaseItem& row);

/// Something in the store that costs gems.
struct GemPrice {
  int gems;
  DiamondTransferScene scene;
  TLog::StoreShowSourceFrom from;
  std::string reason;         ///< what is bought
  std::string_view askedFor;  ///< by which part of the store, for the records
};
/// Takes the gems, or leads to where the store sells some and answers false.
bool PayGems(const GemPrice& price);

/// Tells the records of a purchase, or why it came to nothing.
void Tell(const std::string& goods, TLog::StorePayType paid, const std::string& price, const std::string& problem = "");

}  // namespace game::Checkout
