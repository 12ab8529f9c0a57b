#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/shop/grants/SaleDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// What the pig has eaten, and what it takes to open it.
class PiggyBankDialog : public SaleDialog {
  PARTS((engine::Label, countText), (engine::Image, progressBar), (engine::SceneObject, Reached),
        (engine::SceneObject, Unreached), (engine::SceneObject, FullReached), (engine::SceneObject, FullUnreached),
        (engine::Label, descText), (engine::Label, goText), (engine::SceneObject, discountBadge),
        (engine::Label, discountText), (Countdown, countDownText))
  CLICKS(ClickInfo, ClickGo)

 public:
  /// Makes the pig known to those who take the money.
  static void PutOnSale();
  /// A pig that has eaten a lot.
  static engine::Value Sample();

  void ClickInfo();
  void ClickGo();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// How the pig works.
class PiggyBankInfoDialog : public BaseDialog {};

}  // namespace game
