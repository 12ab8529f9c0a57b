#pragma once

#include <string>

#include "game/data/rows/ShopRows.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// The reasons that analytics records for what a product gives.
struct GrantReasons {
  PowerSceneType energy = kOtherPower;
  DiamondTransferScene diamonds = DiamondTransferScene::CommonPack;
  CoinTransferScene coins = kOtherCoins;
  MergeItemSource items = MergeItemSource::Other;
};
/// Returns the reasons for products of the store. Dialogs that sell a single pack have their own.
GrantReasons StoreReasons(const DRMergePurchaseItem& row);

/// Returns everything that a product contains, at its current price: energy, gems, coins and items.
RewardList PackRewards(const DRMergePurchaseItem& row, const GrantReasons& reasons);

/// Completes a purchase: grants the goods, counts the purchase and sends the event PurchaseGranted. Take the payment in
/// the same step, so that nothing can come between the two. Returns the goods, for a RewardDialog.
GrantedRewards CompletePurchase(const DRMergePurchaseItem& row, const RewardList& goods);

/// Does the same for products that grant their goods in another way, such as passes and the piggy bank. `productId` is
/// the one in the phone's store.
void CountPurchase(const std::string& productId);

}  // namespace game
