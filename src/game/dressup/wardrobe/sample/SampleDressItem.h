#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/sample/DressItemInfo.h"

namespace game {

/// A cell of the sample list with an invented item.
class SampleDressItem : public engine::Component {
  PARTS((engine::SceneObject, ItemImage), (engine::SceneObject, Stars), (engine::SceneObject, OwnedImage),
        (PriceTag, Price), (engine::SceneObject, BuyButton), (engine::SceneObject, Lock))
  CLICKS(PurchaseWardrobe)

 public:
  using Action = std::function<void(SampleDressItem&)>;

  void OnCreated() override;
  void Show(const DressItemInfo& item);
  /// Shows the padlock of the cell at the end of a list.
  void ShowLock();
  void ShowPurchase(bool shown) { BuyButton->SetActive(shown); }
  void AddOnClickEvent(Action callback) { clicked_.push_back(std::move(callback)); }

  const std::string& ItemID() const { return itemID_; }
  bool Owned() const { return owned_; }

 private:
  /// Nothing here is for sale.
  void PurchaseWardrobe() {}

  std::string itemID_;
  bool owned_ = false;
  std::vector<Action> clicked_;
};

}  // namespace game
