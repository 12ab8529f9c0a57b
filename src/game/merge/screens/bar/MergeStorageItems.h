#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"

namespace game {

/// A slot in the storage: taken, free or for sale.
class MergeStorageNormalItem : public engine::Component {
  PARTS((engine::SceneObject, NormalBg), (engine::SceneObject, EmptyBg), (engine::SceneObject, PayBg),
        (engine::Image, Icon), (engine::SceneObject, MaxLevel), (engine::Button, InfoButton),
        (engine::Label, DiamondText))

 public:
  void ShowItem(const ItemRecord& item);
  void ShowFree() { Show(*EmptyBg); }
  void ShowPrice(int price);

 private:
  void Show(engine::SceneObject& look);
};

/// One type of finished tool, with the number stored for tasks.
class MergeStorageSpecialItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::SceneObject, QuestionText), (engine::Label, CountText),
        (engine::Button, InfoButton))

 public:
  void Show(const DRMergeItem& tool, int count);
};

}  // namespace game
