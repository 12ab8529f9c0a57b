#pragma once

#include <vector>

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "game/dressup/wardrobe/WardrobeTabItem.h"
#include "game/dressup/wardrobe/sample/SampleDressItem.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The wardrobe's panel, filled with invented items to show how it looks and scrolls when there are many.
class DressListManager : public UGuiForm {
  PARTS((engine::Toggle, ClothBtn), (engine::Toggle, MakeUpBtn), (engine::Toggle, RoomBtn), (engine::Toggle, Mine),
        (engine::Several<WardrobeTabItem>, PartTabs), (engine::ScrollView, ItemList), (engine::SceneObject, Content),
        (SampleDressItem, DressItem_))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnFrame(float seconds) override;

  /// Adds items to the list, a few in each frame, so that no frame takes long.
  void AddDresses(std::vector<DressItemInfo> items);

 private:
  DressItemInfo Invent(const WardrobeTabItem& part) const;
  void OpenTab(int tab);
  void ShowPart(int part);
  void ShowItems();

  std::vector<DressItemInfo> waiting_, items_;
  int part_ = 0, chosen_ = 0;
};

}  // namespace game
