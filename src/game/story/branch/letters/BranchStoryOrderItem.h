#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderItemWidget.h"
#include "game/orders/bar/SideCard.h"

namespace game {

/// The card beside the guests for a letter that needs items. Once the player has all of them, a button leads to the
/// letters.
class BranchStoryOrderItem : public SideCard {
  PARTS((engine::SceneObject, HeadIcon), (engine::Label, ChapterIdMeshText), (OrderItemWidget, ItemWidget))
  CLICKS(OnBtnClickDone, OnClickSwitchBtn)

 public:
  void Fresh() override;
  std::set<EventId> Changes() const override { return {EventId::BranchStoryChanged}; }
  std::vector<std::string> Needs() const override { return needs_; }
  engine::SceneObject* ReadyButton() const override;
  void OnDisabled() override;

  void OnBtnClickDone();
  /// Opens the list of stories.
  void OnClickSwitchBtn();

 private:
  std::vector<std::string> needs_;  ///< empty while the card is hidden
  int recordOrderDoneId_ = 0;       ///< the order for which the bell has rung
};

}  // namespace game
