#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

struct DRMergeCollection;

/// An item in the book: a question mark until it is discovered, then a gift, and the item itself once the gift was
/// taken.
class BookCell : public engine::Component {
  PARTS((engine::Button, Unknown), (engine::SceneObject, Quest), (engine::Button, Known), (engine::Image, ItemPicture),
        (engine::Button, Gift), (engine::SceneObject, Box), (engine::SceneObject, Chose), (engine::SceneObject, Arrow))

 public:
  void Show(const DRMergeCollection& item, bool hasArrow);
  void SetChosen(bool chosen) { Chose->SetActive(chosen); }

  const DRMergeCollection& Item() const { return *item_; }
  engine::Button& UnknownButton() const { return *Unknown; }
  engine::Button& ItemButton() const { return *Known; }
  engine::Button& GiftButton() const { return *Gift; }

  /// Pays out the gift and shows the item. Does nothing if the gift was taken already.
  void TakeGift();
  /// Responds to a tap on an undiscovered item.
  void ShakeUnknown();

 private:
  void CloseGift();
  void OpenGift();

  const DRMergeCollection* item_ = nullptr;
};

}  // namespace game
