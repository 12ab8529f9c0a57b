#pragma once

#include <string>

#include "game/analytics/events/StoreEvents.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"

namespace game {

/// Tells analytics on which board the player collected coins, energy or diamonds.
struct PayReasons {
  CoinTransferScene coins = CoinTransferScene::MergeCoin;
  PowerSceneType energy = PowerSceneType::PowerItem;
  DiamondTransferScene diamonds = DiamondTransferScene::MergeDiamond;
  TLog::StoreShowSourceFrom store = TLog::StoreShowSourceFrom::GemItemHandler;
  std::string text;  ///< if empty, the item's config id is used
};

}  // namespace game
