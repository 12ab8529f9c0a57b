#pragma once

#include <string>

#include "game/analytics/events/StoreEvents.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"

namespace game {

/// For the records: on which board the player tapped the coins, energy or diamonds that he gets.
struct PayReasons {
  CoinTransferScene coins = CoinTransferScene::MergeCoin;
  PowerSceneType energy = PowerSceneType::PowerItem;
  DiamondTransferScene diamonds = DiamondTransferScene::MergeDiamond;
  TLog::StoreShowSourceFrom store = TLog::StoreShowSourceFrom::GemItemHandler;
  std::string text;  ///< the thing's config id where there is none
};

}  // namespace game
