#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"

/// How the store takes payments.
namespace game::Checkout {

/// Asks for what the product costs, money, gems or a film, and gives the goods once it is paid. Money for one product
/// is asked for once at a time, however often the button is tapped. `card` shows the product.
void Buy(const DRMergePurchaseItem& row, const engine::Ref<engine::SceneObject>& card);

/// Tells the records of a purchase, or why it came to nothing.
void Tell(const std::string& goods, TLog::StorePayType paid, const std::string& price, const std::string& problem = "");

}  // namespace game::Checkout
