#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/DressRows.h"
#include "game/ui/UGuiForm.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Shows the rewards of a charm level. The player receives them when they tap. Open it with the id of the level's row.
class CharmRewardDialog : public UGuiForm {
  PARTS((engine::SceneObject, Glow), (engine::Image, SkinImage), (engine::SceneObject, Sums),
        (engine::Image, CoinImage), (engine::Label, TxtCoinCount), (engine::Image, DiamondImage),
        (engine::Label, TxtDiamondCount), (CoinCurrentCell, CoinCell), (DiamondCurrentCell, DiamondCell))
  CLICKS(OnTapToContinue)

 public:
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnTapToContinue();

 private:
  void LiftCounters();
  void Take(const engine::SceneObject& from, const char* currency, int count);
  void TakeSkins();

  const DRCharmReward* row_ = nullptr;
};

}  // namespace game
