#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderItemWidget.h"
#include "game/orders/bar/SideCard.h"

namespace game {

struct DRMBranchStory;

/// The letter that waits for things stands beside the guests. Once it has all of them it can be read.
class BranchStoryOrderItem : public SideCard {
  PARTS((engine::Image, HeadIconImg), (engine::Label, ChapterIdMeshText), (OrderItemWidget, ItemWidget))
  CLICKS(OnBtnClickDone, OnClickSwitchBtn)

 public:
  void Fresh() override;
  std::vector<std::string> Needs() const override { return needs_; }
  engine::SceneObject* ReadyButton() const override {
    return !needs_.empty() && ItemWidget->IsDone() ? &ItemWidget->DoneButton() : nullptr;
  }

  void OnBtnClickDone();
  void OnClickSwitchBtn();

 private:
  void Show(const DRMBranchStory& letter);

  std::vector<std::string> needs_;
};

}  // namespace game
