#pragma once

#include <vector>

#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "game/dressup/wardrobe/sample/SampleDressItem.h"

namespace game {

/// All sample items of one type, and the button that opens their list.
class DressList : public engine::Component {
  PARTS((engine::Image, MenuButton), (engine::ScrollView, ItemScrollView), (engine::SceneObject, Content),
        (SampleDressItem, LockTemplate))

 public:
  FIELDS((int, DressType), (bool, IsDefaultList))

  void OnCreated() override { LockTemplate->ShowLock(); }
  void OnEnabled() override { HidePurchase(); }

  /// Adds a copy of the cell with that item, before the padlock. A second item with the same id is skipped.
  void AddDressItem(const SampleDressItem& cell, const DressItemInfo& item);
  void ShowList() { ItemScrollView->Object().SetActive(true); }
  void HideList();
  /// Shows the items that the player doesn't own, or hides them.
  void SetShowUnowned(bool shown);

  engine::Place& ListTransform() const { return ItemScrollView->Object().Place(); }
  void SetMenuAlpha(float alpha) { MenuButton->SetAlpha(alpha); }
  void ListenToMenu(engine::Delegate<void()> clicked);

 private:
  void HidePurchase();
  void OnItemClick(SampleDressItem& cell);

  std::vector<engine::Ref<SampleDressItem>> cells_;
  engine::Ref<SampleDressItem> withBuyButton_;
};

}  // namespace game
