#pragma once

#include <memory>

#include "engine/ui/controls/Toggle.h"
#include "game/shop/store/MergePurchaseInitData.h"
#include "game/shop/store/offers/DailyTab.h"
#include "game/shop/store/packs/PacksTab.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/counters/Counters.h"
#include "game/ui/widgets/MergeMessageHandler.h"

namespace game {

/// The store.
class MergePurchaseDialog : public BaseDialog {
  PARTS((PacksTab, DollarTab), (DailyTab, DiamondTab), (engine::Toggle, DollarToggle), (engine::Toggle, DiamondToggle),
        (engine::SceneObject, Wall), (engine::SceneObject, Panel), (engine::SceneObject, Sheet),
        (engine::SceneObject, ClickMask), (engine::SceneObject, ValueArea), (CoinCurrentCell, Coin),
        (DiamondCurrentCell, Diamond), (PowerCurrentCell, Energy), (MergeMessageHandler, MessageHandler))

 public:
  using InitData = MergePurchaseInitData;

  /// Opens the store. The request says where to begin and what the player lacks.
  static void Open(InitData request);

  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  /// Opens the tab of a module and scrolls to it. `showTip` tells the player that they lack gems.
  void ScrollToModule(PurchaseModule module, bool showTip);

 protected:
  bool NeedAnimation() const override { return false; }
  void BeforeScaleAnimation(const engine::Value& userData) override;
  engine::Routine Appear() override;
  engine::Routine Vanish() override;

 private:
  MergePurchaseItemsList& Shown() const;
  engine::Toggle& ToggleOf(InitData::Tab tab) const;
  void LoadByTab(InitData::Tab tab);
  void OnTabChosen(bool on, InitData::Tab tab);
  void OnPurchase(engine::Args&) { Refresh(); }
  void Refresh();
  /// Ends the sheet below the last product, or below the screen if the products scroll.
  void FitSheet();
  void CheckOpenPacker();

  std::shared_ptr<InitData> request_;
  InitData::Tab activeTab_ = InitData::Tab::Dollar;
  engine::Vec2 panelPlace_;
  float fullSheet_ = 0;
};

}  // namespace game
