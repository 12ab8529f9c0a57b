#include "game/dressup/wardrobe/sample/SampleDressItem.h"

#include "engine/anim/LivePictures.h"
#include "engine/base/text/Numbers.h"

namespace game {

void SampleDressItem::Show(const DressItemInfo* thing, bool isChosen) {
  const bool isForSale = thing && !thing->Owned;
  Bg->SetPicture(!thing ? "card-sand" : isChosen ? "look-on" : "look");
  Lock->SetActive(!thing);
  ItemImage->SetActive(thing);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(thing && i < thing->StarLevel);
  OwnedImage->SetActive(thing && thing->Owned);
  Price->Object().SetActive(isForSale && !isChosen);
  BuyButton->Object().SetActive(isForSale && isChosen);
  if (!thing) return;
  engine::ShowPicture(*ItemImage, thing->ItemSprite);
  Price->Show(thing->Price, false);
  BuyButton->Show(engine::ToText(thing->Price));
}

}  // namespace game
