#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "game/core/TransferScenes.h"

namespace engine {
class Sprite;
}

namespace game {

enum class RewardType { Energy, Coin, Diamond, Props };

/// One reward, with the reasons that go with it when it is given. Only those of its own type count.
struct RewardDialogItemData {
  game::RewardType RewardType = game::RewardType::Energy;
  std::string ConfigId;  ///< "1" energy, "2" coins, "3" diamonds, or a thing of the board
  int Num = 0;
  const engine::Sprite* IconSprite = nullptr;  ///< instead of the usual one
  engine::Vec3 IconInitVect3;                  ///< where in the world the icon first comes from

  PowerSceneType SourceSceneType = kOtherPower;
  game::CoinTransferScene CoinTransferScene = kOtherCoins;
  game::DiamondTransferScene DiamondTransferScene = kOtherDiamonds;
  int PropsSource = 14;  ///< the board's own number of what gave a thing
  TDGetSourceKey ItemGetType = kOtherSource;
  MergeItemPriceType PriceType = MergeItemPriceType::Other;
  float Price = 0;
  std::string exParam;
  bool isShowNum = true;
};
using RewardList = std::vector<RewardDialogItemData>;

}  // namespace game
