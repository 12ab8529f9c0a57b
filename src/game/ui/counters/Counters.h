#pragma once

#include "game/ui/counters/BaseCurrentCell.h"
#include "game/ui/counters/LevelCurrentCell.h"
#include "game/ui/counters/PowerCurrentCell.h"

namespace game {

/// The counters of the layout "Counters". A screen that shows them names them among its parts:
///
///     PARTS((Counters, counters_))
class Counters : public engine::Component {
  PARTS((engine::Optional<LevelCurrentCell>, LevelFrame), (engine::Optional<PowerCurrentCell>, Energy),
        (engine::Optional<CoinCurrentCell>, Coin), (engine::Optional<DiamondCurrentCell>, Diamond))

 public:
  // None where the screen leaves it out
  LevelCurrentCell* Level() const { return LevelFrame.Get(); }
  PowerCurrentCell* Power() const { return Energy.Get(); }
  CoinCurrentCell* Coins() const { return Coin.Get(); }
  DiamondCurrentCell* Diamonds() const { return Diamond.Get(); }

  /// Lifts all of them above a form. A tap on one closes that before it leads to the store; none can be tapped for 0.
  void Highlight(int sortingOrder, int formId);
  void RemoveHighlight();
};

}  // namespace game
