#pragma once

#include <functional>

#include "game/data/rows/ShopRows.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// What the player got from a product, as the records explain it.
struct GrantReasons {
  PowerSceneType energy = kOtherPower;
  DiamondTransferScene diamonds = DiamondTransferScene::CommonPack;
  CoinTransferScene coins = kOtherCoins;
};
/// Those of the store; dialogs that sell one pack have their own.
GrantReasons StoreReasons(const DRMergePurchaseItem& row);

/// Everything that a product holds: energy, gems, coins, things. At the price that it has now.
RewardList PackRewards(const DRMergePurchaseItem& row, const GrantReasons& reasons);

/// Something was bought: gives the goods, counts the purchase, announces it (event PurchaseGranted) and shows what came
/// of it. Take the payment in the same step: then nothing can come between them. `onClose` runs when the player has
/// seen his goods.
void CompletePurchase(const DRMergePurchaseItem& row, RewardList rewards, std::function<void()> onClose = {});

}  // namespace game
