#include "game/dressup/wardrobe/sample/SampleDressItem.h"

#include "engine/anim/LivePictures.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void SampleDressItem::OnCreated() {
  engine::RequirePart<engine::Button>(Object()).SetClick([this] { Tapped(); });
}

void SampleDressItem::Show(const DressItemInfo* item, bool isChosen) {
  const bool isForSale = item && !item->Owned;
  Bg->SetPicture(!item ? "card-sand" : isChosen ? "look-on" : "look");
  Lock->SetActive(!item);
  ItemImage->SetActive(item);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(item && i < item->StarLevel);
  OwnedImage->SetActive(item && item->Owned);
  Price->Object().SetActive(isForSale);
  BuyButton->SetActive(isForSale && isChosen);
  if (!item) return;
  engine::ShowPicture(*ItemImage, item->ItemSprite);
  Price->Show(item->Price, false);
}

}  // namespace game
