#pragma once

#include <optional>

/// What is known of the player as somebody who pays with real money. The shop counts what he bought of each product.
namespace game::Payer {

/// He has paid at least once, also for what is in no table. Nothing else answers that.
bool IsIAPPurchasedUser();
void SetIAPPurchasedUser();

// Of products that are in the table

float TotalPayment();
int TotalPurchaseTimes();
/// None for a price that is no number.
void CountPayment(std::optional<float> price);

}  // namespace game::Payer
