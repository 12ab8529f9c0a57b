#pragma once

#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Shows the streak as a bar, with a box that grows with it.
class SuccessProgress : public engine::Component {
  PARTS((engine::Image, GiftIcon), (engine::Slider, progressSlider), (engine::Label, ProgressText),
        (engine::SceneObject, SwitchStateParticle))

 public:
  /// Moves the bar from what it showed last to the current streak.
  void RefreshUI();

 private:
  void Show(int count);
  engine::Routine Move(int count);
};

}  // namespace game
