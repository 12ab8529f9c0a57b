#pragma once

#include "game/shop/refill/RefillDialog.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"
#include "game/ui/UIFormType.h"

namespace game {

/// Offers energy for gems or an ad. Below that it shows the lucky wheel or the best pack with energy; without either
/// the dialog is shorter. The form MergeAddEnergyNormalDialog never shows them.
class MergeAddEnergyDialog : public RefillDialog {
  PARTS((engine::SceneObject, Panel_), (engine::SceneObject, DiamondImage), (PriceButton, DiamondButton),
        (engine::SceneObject, AdImage), (PriceButton, LessDiamondButton), (engine::Label, LessEnergy),
        (engine::SceneObject, Bottom), (engine::SceneObject, WheelBottom), (SpecialOfferProductHelper, PackerBottom))
  CLICKS(ClickDiamondButton, ClickLessDiamondButton, ClickAdButton, OnClickWheel)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// Closes the dialog. A pack may then come up to help the player out.
  void CloseButton() override;

  void ClickDiamondButton();
  void ClickLessDiamondButton();
  void ClickAdButton();
  void OnClickWheel();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void Refresh() override;

 private:
  void ShowAdButton(bool offered);
  bool OffersMore() const { return FormId() == UIFormType::MergeAddEnergyDialog; }
  /// Returns nullptr if the wheel is shown instead, or no such pack is on sale.
  const DRMergePurchaseItem* PackBelow() const;
  void ReportPackBelow() const;
  void ShowMore();
  void GuideToWheel();
  void EndWheelGuide();
  /// Records that the player has looked up an item of the pack.
  void OnFormOpened(engine::Args& args);
  /// Closes the dialog if the player has got enough energy in another way: from the pack below, or in the store.
  void OnPurchase(engine::Args&);
  void Buy(const DRMergePurchaseItem& row, TLog::StoreShowSourceFrom from);

  engine::Vec2 besideAd_;
  float fullHeight_ = 0;
  bool guidesToWheel_ = false;
};

}  // namespace game
