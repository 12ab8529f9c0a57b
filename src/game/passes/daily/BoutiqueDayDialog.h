#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/passes/daily/BoutiqueDayProxy.h"
#include "game/passes/track/TrackPage.h"
#include "game/shop/grants/SaleDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// The reward track of boutique day. It closes when the run is over.
class BoutiqueDayDialog : public TrackPage {
  PARTS((engine::Button, CloseButton), (engine::Label, LevelText), (engine::Image, LevelProgress),
        (engine::Label, ProgressText), (Countdown, CountDown), (engine::SceneObject, UnlockButton),
        (engine::SceneObject, UnlockedButton))
  CLICKS(ClickPurchase)

 public:
  /// A run with some tickets.
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void ClickPurchase() { BoutiqueDay().OfferPaid(0); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void RefreshDisplayedItem() override;
  RewardTrack& Track() const override { return BoutiqueDay(); }
};

/// Sells the gold row of boutique day.
class BoutiqueDayUnlockDialog : public SaleDialog {
  PARTS((engine::Label, priceText))
  CLICKS(ClickPurchase, ClickClose)

 public:
  /// Registers the gold row with IAPManager.
  static void RegisterProducts();
  static engine::Value Sample() { return BoutiqueDayDialog::Sample(); }

  void ClickPurchase() { RequestPayment(); }
  void ClickClose() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// Announces the beginning of boutique day.
class BoutiqueDayStartDialog : public BaseDialog {
  PARTS((Countdown, CountDownText))

 public:
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// Says that boutique day is over, and gives the player a present.
class BoutiqueDayEndDialog : public BaseDialog {
  CLICKS(ClaimReward)

 public:
  /// Removes the items of the last run from the board, and gives the player its present. Does nothing while a run or a
  /// payment is going on.
  static void EndRun();

  void ClaimReward() { Close(); }
  void OnClose(bool isShutdown, const engine::Value& userData) override;
};

}  // namespace game
