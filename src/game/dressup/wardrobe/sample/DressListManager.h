#pragma once

#include <deque>
#include <vector>

#include "engine/ui/controls/Toggle.h"
#include "game/dressup/wardrobe/sample/DressMainList.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Lists many invented items, to show how a wardrobe of that size looks and scrolls.
class DressListManager : public UGuiForm {
  PARTS((engine::Toggle, ClosetToggle), (engine::Several<DressMainList>, MainLists),
        (SampleDressItem, DressItemTemplate))

 public:
  void OnInit(const engine::Value& userData) override;
  void OnOpen(const engine::Value& userData) override;
  void OnFrame(float seconds) override;

  /// Adds items to the lists, a few in each frame, so that no frame takes long.
  void AddDresses(std::vector<DressItemInfo> items);
  /// Lists only what the player owns, or everything. This holds until the game ends.
  void ShowCurTypeOwned(bool only);

 private:
  void OpenMainList(DressMainList& list);
  void MakeCells(const DressItemInfo& item);

  engine::Ref<DressMainList> current_;
  std::deque<DressItemInfo> waiting_;
};

}  // namespace game
