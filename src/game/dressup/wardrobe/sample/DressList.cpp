#include "game/dressup/wardrobe/sample/DressList.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/ui/layout/RequirePart.h"

namespace game {

void DressList::AddDressItem(const SampleDressItem& original, const DressItemInfo& item) {
  const auto isSame = [&](const auto& other) { return other->ItemID() == item.ItemID; };
  if (std::any_of(cells_.begin(), cells_.end(), isSame)) {
    engine::Log::Warning("Same ItemID" + item.ItemID);
    return;
  }
  auto& cell = engine::RequirePart<SampleDressItem>(original.Object().CopyTo(*Content));
  cell.Show(item);
  cell.AddOnClickEvent(item.OnclickEvent);
  cell.AddOnClickEvent([this](SampleDressItem& clicked) { OnItemClick(clicked); });
  cell.Object().SetActive(true);
  cells_.push_back(cell);
  LockTemplate->Object().SetLastSibling();
}

void DressList::HideList() {
  ItemScrollView->Object().SetActive(false);
  HidePurchase();
}

void DressList::HidePurchase() {
  if (withBuyButton_) withBuyButton_->ShowPurchase(false);
}

void DressList::SetShowUnowned(bool shown) {
  for (const auto& cell : cells_) cell->Object().SetActive(shown || cell->Owned());
}

void DressList::ListenToMenu(engine::Delegate<void()> clicked) {
  engine::RequirePart<engine::Button>(MenuButton->Object()).SetClick(std::move(clicked));
}

void DressList::OnItemClick(SampleDressItem& cell) {
  if (withBuyButton_ && withBuyButton_.Get() != &cell) withBuyButton_->ShowPurchase(false);
  if (cell.Owned()) return;
  cell.ShowPurchase(true);
  withBuyButton_ = cell;
}

}  // namespace game
