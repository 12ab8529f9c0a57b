#pragma once

#include <string>

#include "engine/scene/SceneObject.h"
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

/// Gives the goods and shows them. Energy, coins or gems alone need no words: they fly from there to their counter.
void GiveGoods(const RewardList& goods, const engine::SceneObject* from);

/// Something was bought: gives the goods, counts the purchase and announces it (event PurchaseGranted). Take the
/// payment in the same step: then nothing can come between them. `from` may be gone by then.
void CompletePurchase(const DRMergePurchaseItem& row, const RewardList& goods,
                      const engine::Ref<engine::SceneObject>& from = {});

/// The same for what gives its goods in another way: passes, the pig ... `productId` is that of the phone's store.
void CountPurchase(const std::string& productId);

}  // namespace game
