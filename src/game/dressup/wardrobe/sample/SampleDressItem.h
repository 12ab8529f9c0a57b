#pragma once

#include <functional>

#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/sample/DressItemInfo.h"

namespace game {

/// A cell of the wardrobe's list with an invented item. The last cell has none.
class SampleDressItem : public engine::Component {
  PARTS((engine::Image, Bg), (engine::SceneObject, ItemImage), (engine::SceneObject, Stars),
        (engine::SceneObject, OwnedImage), (PriceTag, Price), (engine::SceneObject, BuyButton),
        (engine::SceneObject, Lock))
  CLICKS(PurchaseWardrobe)

 public:
  void OnCreated() override;
  void Show(const DressItemInfo* item, bool isChosen);
  std::function<void()> Tapped;

 private:
  void PurchaseWardrobe() { Tapped(); }
};

}  // namespace game
