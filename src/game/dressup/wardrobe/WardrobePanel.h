#pragma once

#include <functional>

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/Fitting.h"
#include "game/dressup/wardrobe/WardrobeParts.h"
#include "game/dressup/wardrobe/WardrobeTabItem.h"

namespace game {

/// Lists the items of the character that is shown, to try on, wear and buy.
class WardrobePanel : public engine::Component {
  PARTS((engine::Toggle, ClothBtn), (engine::Toggle, MakeUpBtn), (engine::Toggle, RoomBtn), (engine::Toggle, Mine),
        (engine::Several<RedDotManager>, TabDots), (engine::Several<WardrobeTabItem>, PartTabs),
        (engine::ScrollView, ItemList), (engine::SceneObject, Content), (DressItem, DressItem_))

 public:
  void OnCreated() override;
  /// `turned` is called when the player opens another tab.
  void SetUp(Fitting& fitting, std::function<void()> turned);

  void Begin();
  /// Updates the panel for another character. The open part stays open if they have items for it.
  void Refresh();
  /// Lists only what the player owns, or everything. The open part stays open.
  void ShowCurTypeOwned(bool only);
  WardrobeType OpenedTab() const { return tab_; }
  /// Opens a tab at the first part that has items.
  void OpenTab(WardrobeType tab);
  /// Lists the items of the open part.
  void ShowItems();
  /// Does the same from the top of the list.
  void ShowList();
  /// Shows the tabs of all parts that have items.
  void ShowParts();

 private:
  engine::Toggle& ButtonOf(WardrobeType tab) const;
  void Turn(WardrobeType tab);
  void ShowPart(int part);
  void ShowStates();
  bool GetUnlockPart(int part) const;
  void ClickItem(const DressItem& cell);
  void OnPurchase(const DressItem& cell);

  Fitting* fitting_ = nullptr;
  std::function<void()> turned_;
  WardrobeType tab_ = WardrobeType::clothing;
  int part_ = 0;
  bool onlyOwned_ = false;
};

}  // namespace game
