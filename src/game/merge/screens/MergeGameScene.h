#pragma once

#include "game/merge/screens/MergeBottomUI.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The counter of the shop: the board with the bar below it.
class MergeGameScene : public engine::Component {
  PARTS((LevelCurrentCell, LevelFrame), (PowerCurrentCell, EnergyCell), (CoinCurrentCell, CoinCell),
        (DiamondCurrentCell, DiamondCell), (engine::Button, ShopBtn), (engine::SceneObject, ShopRedDot),
        (MergeUI, board_), (MergeBottomUI, BottomBar), (engine::Button, ExitBtn), (engine::SceneObject, ExitRedPoint))

 public:
  void OnCreated() override;

 private:
  void GoHome();
};

}  // namespace game
