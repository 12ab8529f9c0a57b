#pragma once

#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/counters/LevelCurrentCell.h"
#include "game/ui/counters/PowerCurrentCell.h"

namespace game {

/// The counters of the layout "Counters". Screens that show them list them among their parts:
///
///     PARTS((Counters, counters_))
class Counters : public engine::Component {
  PARTS((engine::Optional<LevelCurrentCell>, LevelFrame), (engine::Optional<PowerCurrentCell>, Energy),
        (engine::Optional<CoinCurrentCell>, Coin), (engine::Optional<DiamondCurrentCell>, Diamond))

 public:
  // Return nullptr if the screen doesn't have that counter
  LevelCurrentCell* Level() const { return LevelFrame.Get(); }
  PowerCurrentCell* Power() const { return Energy.Get(); }
  CoinCurrentCell* Coins() const { return Coin.Get(); }
  DiamondCurrentCell* Diamonds() const { return Diamond.Get(); }
};

}  // namespace game
