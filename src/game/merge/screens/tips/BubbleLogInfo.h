#pragma once

#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// How likely the last merge was to bring a bubble. It follows the game while it is open.
class BubbleLogInfo : public engine::Component {
  PARTS((engine::SceneObject, View), (engine::Label, LogText))
  CLICKS(OnClickClose)

 public:
  void Show() { View->SetActive(true); }
  void OnClickClose() { View->SetActive(false); }

  void OnFrame(float seconds) override;
};

}  // namespace game
