#include "game/dressup/wardrobe/sample/SampleDressItem.h"

#include "engine/anim/LivePictures.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void SampleDressItem::OnCreated() {
  engine::RequirePart<engine::Button>(Object()).SetClick([this] {
    for (const Action& callback : clicked_) callback(*this);
  });
}

void SampleDressItem::Show(const DressItemInfo& item) {
  itemID_ = item.ItemID;
  owned_ = item.Owned;
  engine::ShowPicture(*ItemImage, item.ItemSprite);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(i + 1 < item.StarLevel);
  OwnedImage->SetActive(owned_);
  Price->Object().SetActive(!owned_);
  Price->Show(item.Price, false);
  ShowPurchase(false);
}

void SampleDressItem::ShowLock() {
  for (const auto& part : {ItemImage, Stars, OwnedImage, BuyButton}) part->SetActive(false);
  Price->Object().SetActive(false);
  Lock->SetActive(true);
}

}  // namespace game
