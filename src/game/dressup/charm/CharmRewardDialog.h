#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/data/rows/DressRows.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/BaseCurrentCell.h"

namespace game {

/// Shows the rewards of a charm level. The player receives them when they tap. Open it with the id of the level's row.
class CharmRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Glow), (engine::SceneObject, Gifts), (engine::Image, SkinImage),
        (engine::SceneObject, Sums), (engine::SceneObject, CoinImage), (engine::Label, TxtCoinCount),
        (engine::SceneObject, DiamondImage), (engine::Label, TxtDiamondCount), (engine::SceneObject, TxtTapToContinue),
        (CoinCurrentCell, coinCell), (DiamondCurrentCell, diamondCell))
  CLICKS(OnTapToContinue)

 public:
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnTapToContinue();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Take(const engine::SceneObject& from, const char* currency, int count);
  void TakeSkins();

  const DRCharmReward* row_ = nullptr;
};

}  // namespace game
