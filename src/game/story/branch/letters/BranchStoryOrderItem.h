#pragma once

#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/OrderItemWidget.h"
#include "game/orders/bar/SideCard.h"

namespace game {

struct DRMBranchStory;

/// The letter that waits for things stands beside the guests. Once it has all of them it can be read.
class BranchStoryOrderItem : public SideCard {
  PARTS((engine::Image, HeadIconImg), (engine::Label, ChapterIdMeshText), (OrderItemWidget, ItemWidget),
        (engine::SceneObject, DoneBtnObj), (engine::SceneObject, DoneBgLightObj))
  CLICKS(OnBtnClickDone, OnClickSwitchBtn)

 public:
  void Fresh() override;
  std::vector<std::string> Needs() const override { return needs_; }
  engine::SceneObject* ReadyButton() const override { return wasDone_ ? DoneBtnObj.Get() : nullptr; }

  void OnDisabled() override { wasDone_ = false; }
  void OnBtnClickDone();
  void OnClickSwitchBtn();

 private:
  void Show(const DRMBranchStory& letter);
  void ShowDone(bool done);

  std::vector<std::string> needs_;
  bool wasDone_ = false;
};

}  // namespace game
