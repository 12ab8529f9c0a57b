#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/ShopRows.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// The card of a product, with what it gives and a button that suits its price. If it can't be bought just now, the
/// card shows how long that lasts. The layout names the product.
class IAPProductHelper : public engine::Component {
  PARTS((engine::Optional<PriceButton>, AdButton), (engine::Optional<PriceButton>, DiamondButton),
        (engine::Optional<PriceButton>, MoneyButton), (engine::Optional<PriceButton>, CountDownButton),
        (engine::Optional<engine::SceneObject>, Dot), (engine::Optional<engine::Label>, TimesCount),
        (engine::Label, Num), (engine::Optional<engine::Button>, Info))

 public:
  FIELDS((std::string, ProductKey))

  void OnCreated() override;
  virtual void Refresh();

 protected:
  /// Returns nullptr if the table has no such product. The card is hidden then.
  const DRMergePurchaseItem* Row() const { return drPurchaseItem_; }
  int PurchaseTimes() const;

 private:
  PriceButton* PayButton() const;
  /// Shows how often the product can still be bought today, and a red dot if it can be bought now but not always.
  void ShowLimits(bool canBuy);
  void ClickPurchase();
  void OpenInfo();

  const DRMergePurchaseItem* drPurchaseItem_ = nullptr;
};

/// Gems for money.
class SpecialGemProductHelper : public IAPProductHelper {
  PARTS((engine::Optional<engine::SceneObject>, LabelMore), (engine::Optional<engine::Label>, More))

 public:
  void Refresh() override;
  /// Whether the player has never bought this product.
  bool DoubleGem() const { return PurchaseTimes() == 0; }
};

/// A box with items for a story. Each day it can be bought a few times.
class StoryBoxProductHelper : public IAPProductHelper {
  PARTS((engine::SceneObject, StoryBoxCountDown), (engine::Label, StoryBoxCountDownText))
  CLICKS(ClickInfoButton)

 public:
  void Refresh() override;
  void ClickInfoButton();
};

}  // namespace game
