/*
 * Declares the row types behind the shop, as plain data without logic. FIELDS pairs a type with a
 * name for each column, and AMOUNTS picks out some of those names again, so a renamed column must
 * change in both lists. The types neither derive from nor refer to each other; columns they share
 * are written out in each.
 */
#pragma once

#include <string>
#include <vector>

#include "framework/data/Columns.h"

namespace game {

/// A product or pack of the store, or one price of it.
struct DRMergePurchaseItem {
  // PriceType is a plain int, so a row must hold 1 to match Money, 2 for Gems or 3 for Ad; 0
  // matches none of them.
  enum PriceTypes { Money = 1, Gems, Ad };
  FIELDS((int, Id), (std::string, ProductName), (int, BigType), (int, ProductNameLocalID), (std::string, ProductKey),
         (int, PopupType), (int, PriceChangeTiming), (std::vector<int>, RFM_id), (std::string, PrefabName),
         (int, ShopShowType), (std::string, ExpID), (int, MediaGroup), (std::string, PackBigPic),
         (std::string, PackIconPic), (int, EnergyLackIsShow), (std::string, PackOngoingType), (int, PurchaseTimes),
         (std::string, Country), (int, PackPriority), (std::string, ProductIdAndroid), (std::string, ProductIdIOS),
         (int, ConditionType), (std::string, ConditionData), (int, Module), (int, Diamond), (int, Energy), (int, Coin),
         (std::string, MergeItems), (int, PriceType), (std::string, Price), (std::string, More))
  AMOUNTS(Diamond, Energy, Coin, Price)
};

/// One of the daily offers.
struct DRDailyOfferConfig {
  FIELDS((int, Id), (std::string, Type), (std::string, ItemID), (std::string, Price))
  AMOUNTS(Price)
};

/// A product with its price in the device's store.
struct DRPurchaseItem {
  // Price is text and still one of the amounts, while Discount and OriginalPrice are left out of
  // that list.
  FIELDS((int, Id), (std::string, ProductName), (int, ProductNameLocalID), (std::string, ProductKey),
         (int, ProductType), (std::string, ProductIdAndroid), (std::string, ProductIdIOS), (int, Chapter),
         (int, Module), (int, Energy), (int, Diamond), (int, Coin), (std::string, MergeItems), (bool, NoAd),
         (int, PriceType), (std::string, Price), (std::string, Discount), (std::string, OriginalPrice))
  AMOUNTS(Energy, Diamond, Coin, Price)
};

/// The same for players who came to the game for its story.
struct DRPurchaseItemIAP {
  // This repeats the columns of DRPurchaseItem and adds ConditionType, Data and More, so a column
  // added there does not appear here.
  FIELDS((int, Id), (std::string, ProductName), (int, ProductNameLocalID), (std::string, ProductKey),
         (int, ProductType), (std::string, ProductIdAndroid), (std::string, ProductIdIOS), (int, ConditionType),
         (int, Data), (int, Module), (int, Chapter), (int, Energy), (int, Diamond), (int, Coin),
         (std::string, MergeItems), (bool, NoAd), (int, PriceType), (std::string, Price), (std::string, More),
         (std::string, Discount), (std::string, OriginalPrice))
  AMOUNTS(Energy, Diamond, Coin, Price)
};

}  // namespace game
