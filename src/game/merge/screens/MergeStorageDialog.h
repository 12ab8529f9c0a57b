#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A place of the drawer: with a thing, free, or for sale.
class MergeStorageNormalItem : public engine::Component {
  PARTS((engine::SceneObject, NormalBg), (engine::SceneObject, EmptyBg), (engine::SceneObject, PayBg),
        (engine::Image, Icon), (engine::SceneObject, MaxLevel), (engine::Label, DiamondText))

 public:
  void ShowItem(const MergeItemStatusModel& item);
  void ShowFree() { Show(*EmptyBg); }
  void ShowPrice(int price);

 private:
  void Show(engine::SceneObject& look);
};

/// The drawer below the counter. A tap puts a thing back on the board.
class MergeStorageDialog : public BaseDialog {
  PARTS((engine::SceneObject, Grid), (MergeStorageNormalItem, NormalItemTemplate))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowNormalItems();
  void ShowSlot(int number, engine::SceneObject& slot);
  void BuyNormalSlot();
  void ResumeStoredItem(const ItemRecord& item, const engine::SceneObject& slot);
};

}  // namespace game
