#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/shop/grants/SaleDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// Shows how many gems the piggy bank holds, and sells them.
class PiggyBankDialog : public SaleDialog {
  PARTS((engine::Label, CountText), (engine::Image, ProgressBar_), (engine::SceneObject, Reached),
        (engine::SceneObject, Unreached), (engine::SceneObject, FullReached), (engine::SceneObject, FullUnreached),
        (engine::Label, DescText), (engine::Label, GoText), (engine::SceneObject, DiscountBadge),
        (engine::Label, DiscountText), (Countdown, CountDownText))
  CLICKS(ClickInfo, ClickGo)

 public:
  /// Registers the piggy bank with IAPManager.
  static void RegisterProducts();
  /// Puts many gems into the piggy bank.
  static engine::Value Sample();

  void ClickInfo();
  void ClickGo();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// Explains how the piggy bank works.
class PiggyBankInfoDialog : public BaseDialog {};

}  // namespace game
