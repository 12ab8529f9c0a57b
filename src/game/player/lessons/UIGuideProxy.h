#pragma once

#include "game/player/saving/BaseProxy.h"

namespace game {

/// Progress of the guide that leads a new player from home to the counter.
enum class MergeUIMainForceGuideState { Null, Task1, TaskItem1, MergeGame1, Task2, TaskItem2, MergeGame2, Complete };

struct UIGuideModel {
  FIELDS((bool, IsClickCollectGift),
         (MergeUIMainForceGuideState, MainForceGuideState, MergeUIMainForceGuideState::Task1), (bool, IsFinishWheel),
         (bool, IsClickOrderInfo),   // has looked at an item on an order's card
         (bool, IsFinishOrderInfo),  // has been shown how to do that
         (bool, IsFinsihJewelryBox), (bool, IsFinishDressUp), (bool, IsFinishFashionGuide))
};

/// What the player has already been shown, or has found out alone.
class UIGuideProxy : public ModelProxy<UIGuideModel, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "UIGuideProxy";
  UIGuideProxy() : ModelProxy(kName) {}

  void SetMergeMainForceState(MergeUIMainForceGuideState state) {
    Model().MainForceGuideState = state;
    Save();
  }

  // Each of these sets its flag for good

  void SetClickCollectGift() { Set(Model().IsClickCollectGift); }
  void ClickOrderInfo() { Set(Model().IsClickOrderInfo); }
  void FinishOrderInfo() { Set(Model().IsFinishOrderInfo); }
  void FinishWheel() { Set(Model().IsFinishWheel); }
  void FinishJewerlyBox() { Set(Model().IsFinsihJewelryBox); }
  void FinishDressUp() { Set(Model().IsFinishDressUp); }
  void FinishFashionGuide() { Set(Model().IsFinishFashionGuide); }

 private:
  void Set(bool& flag) {
    if (flag) return;
    flag = true;
    Save();
  }
};

}  // namespace game
