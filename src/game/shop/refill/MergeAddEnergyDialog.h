#pragma once

#include "game/shop/refill/RefillDialog.h"
#include "game/shop/store/packs/SpecialOfferProductHelper.h"
#include "game/ui/UIFormType.h"

namespace game {

/// Energy for gems or a film. Further down the lucky wheel or the best pack with energy, if there is one; without them
/// the dialog is shorter. The form MergeAddEnergyNormalDialog is the same without ever anything further down.
class MergeAddEnergyDialog : public RefillDialog {
  PARTS((engine::SceneObject, panel_), (engine::SceneObject, DiamondImage), (PriceButton, DiamondButton),
        (engine::SceneObject, AdImage), (PriceButton, LessDiamondButton), (engine::SceneObject, Bottom),
        (engine::SceneObject, WheelBottom), (SpecialOfferProductHelper, PackerBottom))
  CLICKS(ClickDiamondButton, ClickLessDiamondButton, ClickAdButton, OnClickWheel)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// A pack may help him out then.
  void CloseButton() override;

  void ClickDiamondButton();
  void ClickLessDiamondButton();
  void ClickAdButton();
  void OnClickWheel();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  void Refresh() override;

 private:
  void ShowAd(bool offered);
  bool OffersMore() const { return FormId() == UIFormType::MergeAddEnergyDialog; }
  /// None when the wheel stands there, or nothing is on sale.
  const DRMergePurchaseItem* PackBelow() const;
  void ShowMore();
  void GuideToWheel();
  /// He asks what the pack's lamp does.
  void OnFormOpened(engine::Args& args);
  /// He may have got energy in another way: with the pack below, or in the store.
  void OnPurchase(engine::Args&);
  void Buy(const DRMergePurchaseItem& row, engine::SceneObject& card, TLog::StoreShowSourceFrom from);

  engine::Vec2 besideAd_;
  float fullHeight_ = 0;
  bool guidesToWheel_ = false, leavesWithout_ = false;
};

}  // namespace game
