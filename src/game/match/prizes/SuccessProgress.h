#pragma once

#include <functional>

#include "engine/ui/controls/Slider.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Shows the streak as a bar, with a box that grows with it.
class SuccessProgress : public engine::Component {
  PARTS((engine::Image, GiftIcon), (engine::Slider, ProgressSlider), (engine::Label, ProgressText),
        (engine::SceneObject, SwitchStateParticle))

 public:
  /// Gets whether the bar is full, and whether it was moved.
  using Completion = std::function<void(bool isFull, bool isAnimated)>;
  /// Shows the current streak. With an animation, the bar moves there from what it showed last.
  void RefreshUI(bool animation, Completion completion = {});

 private:
  void UpdateProgress(Completion completion);
  void UpdateProgressWithoutAnimation(const Completion& completion);
  void Show(int count);
  engine::Routine Move(int count, Completion completion);
};

}  // namespace game
