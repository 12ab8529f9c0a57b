#pragma once

#include <cstdint>
#include <string_view>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/data/rows/BoardRows.h"
#include "game/merge/board/records/MergeItemStatusModel.h"
#include "game/ui/widgets/PriceButton.h"

namespace game {

/// What the bar below the board says of one thing, with the buttons for what can be done with it.
class MergeMessagePanel : public engine::Component {
  PARTS((engine::Image, ItemIcon), (engine::SceneObject, InfoButton), (engine::Label, BottomName),
        (engine::Label, ItemLevel), (engine::Label, BottomTip), (engine::Label, OperationTip),
        (engine::Label, OperationName), (engine::SceneObject, CDBg), (engine::Label, CDText), (PriceButton, SellButton),
        (engine::SceneObject, DeleteButton), (engine::SceneObject, RevertButton), (PriceButton, DiamondButton),
        (engine::SceneObject, AdButton), (engine::SceneObject, AdCount), (engine::Label, AdCountText),
        (engine::SceneObject, StampButton), (engine::SceneObject, FreeButton), (engine::SceneObject, OpenButton))

 public:
  void Show(const ItemRecord& item);
  /// From now on a rest or bubble is ended for free, and in no other way.
  void SetFree(bool free) { free_ = free; }
  /// It was sold, or thrown away, and can be taken back.
  void ShowSold(const ItemRecord& item);

  void OnCreated() override;
  void OnFrame(float seconds) override;

 private:
  void ShowThing(const MergeItemStatusModel& item, const DRMergeItem& row);
  void ShowRest();
  void Tell(std::string_view text);
  void Offer(engine::SceneObject& button);

  /// The box or bubble whose time is counted down; none where the time changes nothing.
  ItemRecord resting_;
  int64_t shownLeft_ = 0;
  bool free_ = false;
  ItemRecord thing_;
  engine::Vec2 nameAlone_;                        ///< where the name stands when no button needs room below the words
  const engine::SceneObject* offered_ = nullptr;  ///< the button that was shown last for this thing
};

}  // namespace game
