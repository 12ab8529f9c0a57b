/*
 * Declares the component that holds the parts of the counter scene and the ways out of it. Its
 * overrides connect the parts and the requests to leave, and both private handlers pass on to one
 * shared exit.
 */
#pragma once

#include "game/ads/balloon/FloatGiftUI.h"
#include "game/merge/screens/bar/MergeBottomUI.h"
#include "game/merge/screens/tips/BubbleLogInfo.h"
#include "game/merge/tools/DoubleEnergyEntry.h"
#include "game/orders/bar/MergeOrderUI.h"
#include "game/passes/season/counter/PassTaskPopUI.h"
#include "game/scenes/ProcedureBase.h"
#include "game/shop/packs/PackEntries.h"
#include "game/shop/store/ShopCurrentCell.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The counter of the shop: the board with the bar below it.
class MergeGameScene : public engine::Component {
  // Each pair gives the type of a part and then the member name by which the methods reach it.
  PARTS((LevelCurrentCell, LevelFrame), (PowerCurrentCell, EnergyCell), (CoinCurrentCell, CoinCell),
        (DiamondCurrentCell, DiamondCell), (ShopCurrentCell, ShopBtn), (engine::SceneObject, LevelStar),
        (MergeUI, Board_), (game::MergeOrderUI, MergeOrderUI_), (MergeGuideFinger, GuideFinger),
        (MergeBottomUI, BottomBar), (engine::SceneObject, StorageButton), (engine::Button, ExitBtn),
        (engine::Button, MergeDebugButton), (FloatGiftUI, FloatGiftUI_), (BubbleLogInfo, BubbleLogInfo_),
        (game::DoubleEnergyEntry, DoubleEnergyEntry_), (PackEntries, Packs), (GamePassTaskPopUI, GamePassTasks),
        (GamePassExpTaskPopUI, GamePassExpTasks))

 public:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void GoHome() { Leave({}); }
  // The same exit as GoHome, except that the next scene is told to show the tasks.
  void GoToTasks() { Leave({.showsTasks = true}); }
  // Static, because it needs nothing from the scene but the change.
  static void Leave(const SceneChange& change);
};

}  // namespace game
