#pragma once

#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Opens every form that has a class, with its sample data, and flies things to the counters.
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
