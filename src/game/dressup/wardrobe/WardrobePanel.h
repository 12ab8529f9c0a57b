#pragma once

#include <functional>

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "game/dressup/wardrobe/DressItem.h"
#include "game/dressup/wardrobe/Fitting.h"
#include "game/dressup/wardrobe/WardrobeTabItem.h"

namespace game {

/// What hangs in the wardrobe of whoever is shown, to be tapped, worn and bought.
class WardrobePanel : public engine::Component {
  PARTS((engine::Toggle, ClothBtn), (engine::Toggle, MakeUpBtn), (engine::Toggle, RoomBtn), (engine::Toggle, Mine),
        (engine::Several<RedDotManager>, TabDots), (engine::Several<WardrobeTabItem>, PartTabs),
        (engine::ScrollView, ItemList), (engine::SceneObject, Content), (DressItem, DressItem_))

 public:
  enum Tab { Clothes, MakeUp, Room };

  void OnCreated() override;
  /// `turned` hears when the player turns to another tab.
  void SetUp(Fitting& fitting, std::function<void()> turned);

  void Begin();
  /// For somebody else: what is open stays open, as long as they have something of the kind.
  void Refresh();
  Tab OpenedTab() const { return tab_; }
  /// At the first kind of which there is something.
  void OpenTab(Tab tab);
  /// Something has come, or belongs to the player now.
  void ShowThings();

 private:
  void Turn(Tab tab);
  void ShowPart(int part);
  void ShowParts();
  void ShowStates();
  void SetOnlyOwned(bool only);
  bool HasThings(int part) const;
  void OnItem(const DressItem& cell);
  void OnPurchase(const DressItem& cell);

  Fitting* fitting_ = nullptr;
  std::function<void()> turned_;
  Tab tab_ = Clothes;
  int part_ = 0;
  bool onlyOwned_ = false;
};

}  // namespace game
