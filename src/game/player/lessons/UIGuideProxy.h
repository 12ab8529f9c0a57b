#pragma once

#include "game/player/saving/BaseProxy.h"

namespace game {

/// How far the guide that leads a new player from home to the counter is.
enum class MergeUIMainForceGuideState { Null, Task1, TaskItem1, MergeGame1, Task2, TaskItem2, MergeGame2, Complete };

struct UIGuideModel {
  FIELDS((bool, IsClickCollectGift),
         (MergeUIMainForceGuideState, MainForceGuideState, MergeUIMainForceGuideState::Task1), (bool, IsFinishWheel),
         (bool, IsClickOrderInfo),   // looked at a thing on an order's card
         (bool, IsFinishOrderInfo),  // was shown how
         (bool, IsFinsihJewelryBox), (bool, IsFinishDressUp), (bool, IsFinishFashionGuide))
};

/// What the player has been shown already, or has found out alone.
class UIGuideProxy : public ModelProxy<UIGuideModel> {
 public:
  static constexpr const char* kName = "UIGuideProxy";
  UIGuideProxy() : ModelProxy(kName) {}

  void SetMergeMainForceState(MergeUIMainForceGuideState state) {
    Model().MainForceGuideState = state;
    Save();
  }

  // Each once and for good

  void ClickCollectGift() { Set(Model().IsClickCollectGift); }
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
