#pragma once

#include <functional>
#include <string>

#include "game/analytics/events/StoreEvents.h"
#include "game/data/rows/ShopRows.h"
#include "game/shop/StoreSource.h"
#include "game/shop/grants/Grants.h"

/// How products are paid for.
namespace game::Checkout {

/// Asks for what the product costs, money, gems or an ad, and grants the goods once it is paid. However often the
/// button is tapped, the player is asked for money only once at a time.
void Buy(const DRMergePurchaseItem& row);

/// Where a product is sold, as analytics names it.
struct Seller {
  const char* page = "MergePurchaseDialog";  ///< nullptr if only the source is recorded
  StoreSource source = StoreSource::Main;
};
/// For dialogs that sell something of their own. `goods` are those of the product, with the dialog's reasons. `paid` is
/// called when they are granted.
void BuyWithMoney(const DRMergePurchaseItem& row, const RewardList& goods, const Seller& seller,
                  const std::function<void()>& paid = {});

/// Records a purchase in analytics, or why it failed.
void Report(const std::string& goods, TLog::StorePayType paid, const std::string& price,
            const std::string& problem = "", const Seller& seller = {});

}  // namespace game::Checkout
