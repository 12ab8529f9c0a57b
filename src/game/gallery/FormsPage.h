#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Gallery page that opens any form that has a class, filled with sample data, and flies rewards to the counters.
class FormsPage : public engine::Component {
  PARTS((engine::SceneObject, list_), (engine::Button, row_), (engine::Button, tipBtn_))
  CLICKS(Earn, ShowTip)

 public:
  void OnCreated() override;

 private:
  void ShowForms();
  /// `type` is a RewardType.
  void Earn(int type);
  void ShowTip();
};

}  // namespace game
