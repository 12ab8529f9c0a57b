#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/controls/Toggle.h"
#include "game/merge/screens/bar/MergeStorageItems.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// The storage. A tap puts an item back on the board. Finished tools have a tab of their own, which only players who
/// started with an early version can see.
class MergeStorageDialog : public BaseDialog {
  PARTS((engine::SceneObject, TitleGo), (engine::SceneObject, Tabs), (engine::Toggle, NormalItemTab),
        (engine::Toggle, SpecialItemTab), (engine::SceneObject, NormalItemTip), (engine::SceneObject, SpecialItemTip),
        (engine::ScrollView, NormalItems), (engine::SceneObject, Grid), (MergeStorageNormalItem, NormalItemTemplate),
        (engine::SceneObject, SpecialItems), (MergeStorageSpecialItem, SpecialItemTemplate))

 public:
  static bool IsHideTab();

  void OnInit(const engine::Value& userData) override;

  // For guides

  engine::SceneObject& Items() const { return *Grid; }
  engine::SceneObject& Tools() const { return *SpecialItems; }
  engine::Toggle& ToolTab() const { return *SpecialItemTab; }
  /// Turns to the tab of ordinary items.
  void ShowItems();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void OnBoardChanged(engine::Args&);
  void ShowTab(bool tools);
  void ShowNormalItems();
  void ShowSpecialItems();
  void ShowSlot(int number, engine::SceneObject& slot);
  void BuyNormalSlot();
  void ResumeStoredItem(const ItemRecord& item, const engine::SceneObject& slot);
};

}  // namespace game
