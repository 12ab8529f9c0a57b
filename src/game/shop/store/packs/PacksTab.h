#pragma once

#include <vector>

#include "engine/ui/graphics/Label.h"
#include "game/shop/store/MergePurchaseItemsList.h"
#include "game/shop/store/StoreHeading.h"
#include "game/shop/store/packs/CommonPackerModule.h"
#include "game/shop/store/products/IAPProductHelper.h"

namespace game {

/// The tab with everything that is sold for money: the best pack, gems, the other packs, and the three gift bundles.
class PacksTab : public MergePurchaseItemsList {
  PARTS((CommonPackerModule, PackSlot), (engine::SceneObject, DiamondModule), (StoreHeading, Heading),
        (engine::SceneObject, DoubleGemTip), (engine::Several<SpecialGemProductHelper>, Gems),
        (engine::SceneObject, SpecialGiftModule), (engine::Label, SpecialGiftCountDown))

 public:
  void Load() override;
  void Refresh() override;

 protected:
  const engine::SceneObject* FindModule(PurchaseModule module) const override;

 private:
  using Slots = std::vector<engine::Ref<CommonPackerModule>>;
  void Fill(Slots& slots, const std::vector<const DRMergePurchaseItem*>& rows);
  void PutInOrder();

  Slots packs_, gifts_;
};

}  // namespace game
