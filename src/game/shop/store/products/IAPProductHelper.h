#pragma once

#include <string>

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/ShopRows.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// A product of the table on its card: what it gives, and the button that its price asks for, or the time until it is
/// there again. The layout names the product.
class IAPProductHelper : public engine::Component {
  PARTS((engine::Optional<PriceButton>, AdButton), (engine::Optional<PriceButton>, DiamondButton),
        (engine::Optional<PriceButton>, MoneyButton), (engine::Optional<PriceButton>, CountDownButton),
        (engine::Optional<engine::SceneObject>, dot_), (engine::Optional<engine::Label>, TimesCount),
        (engine::Label, Num), (engine::Optional<engine::Button>, Info))

 public:
  FIELDS((std::string, ProductKey))

  void OnCreated() override;
  virtual void Refresh();

 protected:
  /// None when the table has no such product; then the card hides.
  const DRMergePurchaseItem* Row() const { return drPurchaseItem_; }
  int PurchaseTimes() const;

 private:
  PriceButton* PayButton() const;
  void ClickPurchase();
  void OpenInfo();

  const DRMergePurchaseItem* drPurchaseItem_ = nullptr;
};

/// Gems for money.
class SpecialGemProductHelper : public IAPProductHelper {
  PARTS((engine::Optional<engine::SceneObject>, LabelMore), (engine::Optional<engine::Label>, More))

 public:
  void Refresh() override;
  /// Nobody has bought it yet.
  bool DoubleGem() const { return PurchaseTimes() == 0; }
};

}  // namespace game
