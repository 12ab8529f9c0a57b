#pragma once

#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The counter of the shop: the board with the bar below it.
class MergeGameScene : public engine::Component {
  PARTS((engine::SceneObject, AwningLow), (LevelCurrentCell, LevelFrame), (PowerCurrentCell, EnergyCell),
        (CoinCurrentCell, CoinCell), (DiamondCurrentCell, DiamondCell), (ShopCurrentCell, ShopBtn),
        (engine::SceneObject, LevelStar), (MergeUI, board_), (MergeBottomUI, BottomBar),
        (engine::SceneObject, StorageButton), (engine::Button, ExitBtn), (engine::SceneObject, ExitRedPoint))

 public:
  void OnCreated() override;
  /// The player is at the counter.
  static bool IsOpen();
  /// Of the packs on sale that come up at such a moment, the most important one opens.
  static void OpenPack(int popupType);
  static void GoHome();
};

}  // namespace game
