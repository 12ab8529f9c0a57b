#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/StoreSource.h"
#include "game/shop/grants/Grants.h"

/// How products are paid for.
namespace game::Checkout {

using Card = engine::Ref<engine::SceneObject>;  ///< it shows the product, and may be gone when that is paid

/// Asks for what the product costs, money, gems or a film, and gives the goods once it is paid. Money for one product
/// is asked for once at a time, however often the button is tapped.
void Buy(const DRMergePurchaseItem& row, const Card& card);

/// Who sells it, in the words of the records.
struct Seller {
  const char* page = "MergePurchaseDialog";
  StoreSource source = StoreSource::Main;
};
/// For dialogs that sell something of their own. `paid` is called when the player has the goods.
void BuyWithMoney(const DRMergePurchaseItem& row, const GrantReasons& reasons, const Card& card, const Seller& seller,
                  const std::function<void()>& paid = {});

/// Tells the records of a purchase, or why it came to nothing.
void Tell(const std::string& goods, TLog::StorePayType paid, const std::string& price, const std::string& problem = "",
          const Seller& seller = {});

}  // namespace game::Checkout
