#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Shows the odds with which the last merge could bring a bubble. Updates itself while it is open.
class BubbleLogInfo : public engine::Component {
  PARTS((engine::SceneObject, View), (engine::Label, LogText))
  CLICKS(OnClickClose)

 public:
  void Show() { View->SetActive(true); }
  void OnClickClose() { View->SetActive(false); }

  void OnFrame(float seconds) override;
};

}  // namespace game
