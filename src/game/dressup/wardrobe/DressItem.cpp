/*
 * Fills a cell of the wardrobe list in two stages: UpdteData binds it to an item, then ShowState
 * sets what depends on the player. ShowLocked makes it the cell without an item instead. The
 * background and the price's visibility are set by ShowState and not by UpdteData, so a cell that
 * was locked before needs both calls, in that order.
 */
#include "game/dressup/wardrobe/DressItem.h"

#include <utility>

#include "engine/anim/LivePictures.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/RequirePart.h"
#include "game/dressup/wardrobe/WardrobeLook.h"

namespace game {
void PriceTag::Show(int price, bool inGems) {
  Icon->SetPicture(inGems ? "gem" : "coin");
  Text->SetText(engine::ToText(price));
}

void DressItem::OnCreated() {
  // tapped_ is read at the moment of the tap, so Listen may be called after this.
  engine::RequirePart<engine::Button>(Object()).SetClick([this] { tapped_(*this); });
}

void DressItem::Listen(Action tapped, Action bought) {
  tapped_ = std::move(tapped);
  bought_ = std::move(bought);
}

void DressItem::UpdteData(const DRWardrobe& item) {
  // The cell keeps a pointer and no copy, so the row must live as long as the cell shows it.
  data_ = &item;
  const bool isRoom = IsRoom(item);
  engine::ShowPicture(isRoom ? *RoomImage : *ItemImage, item.SpriteName);
  ItemImage->SetActive(!isRoom);
  RoomView->SetActive(isRoom);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(i == 0 && IsSpecial(item));
  Price->Show(item.Price, CostsGems(item));
  Lock->SetActive(false);
  IsNew->wardrobeId = item.Id;
  IsNew->Refresh();
}

void DressItem::ShowLocked() {
  // Without data, ShowState returns at once and can't undo the locked look.
  data_ = nullptr;
  Bg->SetPicture("card-sand");
  for (const auto& part : {ItemImage, RoomView, Worn, OwnedImage, BuyButton}) part->SetActive(false);
  for (int i = 0; i < Stars->ChildCount(); ++i) Stars->Child(i).SetActive(false);
  Price->Object().SetActive(false);
  Lock->SetActive(true);
  IsNew->wardrobeId = 0;
  IsNew->Refresh();
}

void DressItem::ShowState(State state, bool isOwn) {
  if (!data_) return;
  // Trying on and wearing share the highlighted background; the Worn mark below is for wearing
  // alone.
  const bool isOn = state != State::NotWorn;
  Bg->SetPicture(IsSpecial(*data_) ? (isOn ? "look-locked-on" : "look-locked") : (isOn ? "look-on" : "look"));
  Worn->SetActive(state == State::Worn);
  OwnedImage->SetActive(isOwn);
  Price->Object().SetActive(!isOwn);
  // An item can be bought from its cell only while it is tried on and not owned. Otherwise an item
  // that isn't owned shows just its price.
  BuyButton->SetActive(!isOwn && state == State::TriedOn);
}

}  // namespace game
