#pragma once

#include <memory>

#include "engine/ui/controls/Toggle.h"
#include "game/player/profile/MergePurchaseInitData.h"
#include "game/shop/store/offers/DailyTab.h"
#include "game/shop/store/packs/PacksTab.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/Counters.h"

namespace game {

/// The store. It is opened with a MergePurchaseInitData, which says what the player lacks, or with nothing.
class MergePurchaseDialog : public BaseDialog {
  PARTS((PacksTab, DollarTab), (DailyTab, DiamondTab), (engine::Toggle, DollarToggle), (engine::Toggle, DiamondToggle),
        (engine::SceneObject, Wall), (engine::SceneObject, Panel), (engine::SceneObject, ClickMask),
        (CoinCurrentCell, Coin), (DiamondCurrentCell, Diamond), (PowerCurrentCell, Energy))

 public:
  using InitData = MergePurchaseInitData;

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void Close(bool ignoreCloseAnima = false) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Turns to the tab of that module and scrolls there. `showTip`: says why, where gems were short.
  void ScrollToModule(PurchaseModule module, bool showTip);

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  bool NeedAnimation() const override { return false; }

 private:
  MergePurchaseItemsList& Shown() const;
  engine::Toggle& ToggleOf(InitData::Tab tab) const;
  void ShowTab(InitData::Tab tab);
  void OnTabChosen(bool on, InitData::Tab tab);
  void OnPurchase(engine::Args&) { Shown().Refresh(); }
  engine::Routine RefreshEverySecond();
  engine::Routine SlideUp();
  engine::Routine SlideDown();
  void OfferPack();

  std::shared_ptr<InitData> open_;
  InitData::Tab activeTab_ = InitData::Tab::Dollar;
  engine::Vec2 rest_;
  bool leaving_ = false;
  engine::RoutineHandle moving_;
};

}  // namespace game
