#include "game/dressup/wardrobe/DressItem.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "game/dressup/wardrobe/WardrobeLook.h"
#include "game/dressup/wardrobe/WardrobeManager.h"

namespace game {
void PriceTag::Show(int price, bool inGems) {
  Icon->SetPicture(inGems ? "gem" : "coin");
  Text->SetText(engine::ToText(price));
}

void DressItem::Listen(Action tapped, Action bought) {
  tapped_ = std::move(tapped);
  bought_ = std::move(bought);
}

void DressItem::UpdteData(const DRWardrobe& item) {
  data_ = &item;
  const bool isRoom = IsRoom(item);
  engine::ShowPicture(isRoom ? *RoomImage : *ItemImage, item.SpriteName);
  ItemImage->SetActive(!isRoom);
  RoomView->SetActive(isRoom);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(i < item.StarLevel);
  Price->Show(item.Price, CostsGems(item));
  for (const auto& button : {BuyButton, BuyForGems}) button->Show(engine::ToText(item.Price));
  Lock->SetActive(false);
  IsNew->wardrobeId = item.Id;
  IsNew->Refresh();
}

void DressItem::ShowLocked() {
  data_ = nullptr;
  Bg->SetPicture("card-sand");
  for (const auto& part : {ItemImage, RoomView, Worn, OwnedImage}) part->SetActive(false);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(false);
  Price->Object().SetActive(false);
  for (const auto& button : {BuyButton, BuyForGems}) button->Object().SetActive(false);
  Lock->SetActive(true);
  IsNew->wardrobeId = 0;
  IsNew->Refresh();
}

void DressItem::ShowState(State state) {
  if (!data_) return;
  const bool isOwn = WardrobeManager::GetUnlockPartState(data_->Id) == UnlockPartState::Own;
  const bool isSpecial = IsSpecial(*data_), isTried = state == State::TriedOn;
  const bool inGems = CostsGems(*data_), isOn = state != State::NotWorn;
  Bg->SetPicture(isSpecial ? (isOn ? "look-locked-on" : "look-locked") : (isOn ? "look-on" : "look"));
  Worn->SetActive(state == State::Worn);
  OwnedImage->SetActive(isOwn && state != State::Worn);
  Price->Object().SetActive(!isOwn && !isTried);
  BuyButton->Object().SetActive(!isOwn && isTried && !inGems);
  BuyForGems->Object().SetActive(!isOwn && isTried && inGems);
}

}  // namespace game
