#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/DressRows.h"
#include "game/dressup/wardrobe/RedDotManager.h"

namespace game {

/// A price and its currency.
class PriceTag : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Text))

 public:
  void Show(int price, bool inGems);
  const engine::SceneObject& Coin() const { return Icon->Object(); }
};

/// An item in the wardrobe's list. The last cell has no item; it says that more will come.
class DressItem : public engine::Component {
  PARTS((engine::Image, Bg), (engine::SceneObject, ItemImage), (engine::SceneObject, RoomView),
        (engine::SceneObject, RoomImage), (engine::SceneObject, Stars), (engine::SceneObject, Worn),
        (engine::SceneObject, OwnedImage), (PriceTag, Price), (engine::SceneObject, BuyButton),
        (engine::SceneObject, Lock), (RedDotManager, IsNew))
  CLICKS(PurchaseWardrobe)

 public:
  enum class State { NotWorn, TriedOn, Worn };
  using Action = std::function<void(DressItem&)>;

  void OnCreated() override;
  void UpdteData(const DRWardrobe& item);
  void ShowLocked();
  void ShowState(State state, bool isOwn);
  void Listen(Action tapped, Action bought);

  /// Returns nullptr for the last cell.
  const DRWardrobe* Data() const { return data_; }
  /// Where the coins of a payment fly to.
  const engine::SceneObject& Goal() const { return Price->Coin(); }

  void PurchaseWardrobe() { bought_(*this); }

 private:
  const DRWardrobe* data_ = nullptr;
  Action tapped_, bought_;
};

}  // namespace game
