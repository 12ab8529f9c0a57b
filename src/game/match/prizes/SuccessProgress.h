#pragma once

#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// The streak of won levels as a bar, with the box that grows with it.
class SuccessProgress : public engine::Component {
  PARTS((engine::Image, GiftIcon), (engine::Slider, progressSlider), (engine::Label, ProgressText),
        (engine::SceneObject, SwitchStateParticle))

 public:
  /// From what it showed last to the streak of now.
  void RefreshUI();

 private:
  void Show(int count);
  engine::Routine Move(int count);
};

}  // namespace game
