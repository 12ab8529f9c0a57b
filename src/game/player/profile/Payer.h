#pragma once

#include <optional>

/// What the player has paid in real money. The shop keeps the number of purchases of each product.
namespace game::Payer {

/// Whether the player has ever paid, even for products that are not in the table. No other value tells this reliably.
bool IsIAPPurchasedUser();
void SetIAPPurchasedUser();

// These count products that are in the table

float TotalPayment();
int TotalPurchaseTimes();
/// `price` is empty if the table has no number for it.
void CountPayment(std::optional<float> price);

}  // namespace game::Payer
