/*
 * Fills the grid with the stored items, then the free places, then one place for sale if there is
 * a price. ShowNormalItems() counts the places, and ShowSlot() chooses the look and the click
 * handler of each by its index. A purchase fills the grid again, while a tap on a stored item
 * closes the dialog.
 */
#include "game/merge/screens/MergeStorageDialog.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "framework/language/LocalizationComponent.h"
#include "game/core/GameEntry.h"
#include "game/merge/board/MainBoard.h"
#include "game/merge/board/rows/GameConfig.h"
#include "game/ui/UIExtension.h"
#include "game/ui/widgets/CommonRewardTip.h"

namespace game {

void MergeStorageNormalItem::Show(engine::SceneObject& look) {
  // The backgrounds are compared by address, so the look must be one of these three; any other
  // object would hide them all.
  for (engine::SceneObject* one : {NormalBg.Get(), EmptyBg.Get(), PayBg.Get()}) one->SetActive(one == &look);
}

void MergeStorageNormalItem::ShowItem(const MergeItemStatusModel& item) {
  Show(*NormalBg);
  Icon->SetPicture("item/" + ItemConfig::ConfigIdOf(item));
  // An item whose type has just one level gets no mark, although it is at its maximum.
  MaxLevel->SetActive(item.itemLevel > 1 && item.itemLevel == ItemConfig::GetMaxLevel(item.itemType));
}

void MergeStorageNormalItem::ShowPrice(int price) {
  Show(*PayBg);
  DiamondText->SetText(engine::ToText(price));
}

void MergeStorageDialog::BeforeScaleAnimation(const engine::Value&) {
  ShowNormalItems();
}

void MergeStorageDialog::ShowNormalItems() {
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  const int stored = static_cast<int>(storage.GetAllCommonStorage().size());
  // More items may be stored than there are places; with 7 items and 5 places, all 7 are shown.
  const int places = std::max(stored, storage.CommonStorageSize());
  // With 3 items, 5 places and a positive price, indices 0 to 2 show items, 3 and 4 are free, and
  // 5 is for sale.
  const int forSale = storage.GetNextStorageSlotPrice() > 0 ? 1 : 0;
  UIExtension::ResumeChildren(places + forSale, NormalItemTemplate->Object(), *Grid,
                              [this](int i, engine::SceneObject& slot) { ShowSlot(i, slot); });
}

void MergeStorageDialog::ShowSlot(int number, engine::SceneObject& slot) {
  const MergeStorageManager& storage = MergeStorageManager::Instance();
  const std::vector<ItemRecord>& stored = storage.GetAllCommonStorage();
  MergeStorageNormalItem& view = *slot.Get<MergeStorageNormalItem>();
  engine::Button& button = *slot.Get<engine::Button>();
  if (number < static_cast<int>(stored.size())) {
    view.ShowItem(*stored[number]);
    // The handler keeps the record rather than its index, so it still means this item if the order
    // in the storage changes.
    UIExtension::AddClickListener(button, [this, item = stored[number], &slot] { ResumeStoredItem(item, slot); });
  } else if (number < storage.CommonStorageSize()) {
    view.ShowFree();
    // After a purchase, the place that was for sale can become a free one, and its old handler
    // would buy again.
    button.SetClick(nullptr);
  } else {
    view.ShowPrice(storage.GetNextStorageSlotPrice());
    UIExtension::AddClickListener(button, engine::On<&MergeStorageDialog::BuyNormalSlot>(this));
  }
}

void MergeStorageDialog::BuyNormalSlot() {
  if (MergeStorageManager::Instance().BuyStorageSlot()) ShowNormalItems();
  MainBoard::Instance().Changed();
}

void MergeStorageDialog::ResumeStoredItem(const ItemRecord& item, const engine::SceneObject& slot) {
  constexpr auto kNoCell = "61101";
  // Asked before anything is taken, so a refused tap leaves both the storage and the board as they
  // are.
  if (!FirstClaim()) return;
  if (MainBoard::Instance().TakeFromStorage(item)) {
    MainBoard::Instance().Changed();
  } else {
    CommonRewardTip::Show(slot, GameEntry::Localization().GetString(kNoCell));
  }
  Close();
}

}  // namespace game
