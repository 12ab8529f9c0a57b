#pragma once

#include <vector>

#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Dims the screen except for a hole around the targets of a guide. Taps pass through the first target only.
class UIHollowOutImage : public engine::Component {
  PARTS((engine::Image, HollowFrame))

 public:
  using Targets = std::vector<engine::Ref<engine::SceneObject>>;

  /// Takes at least one target, anywhere on the screen. Call it again when they move. Does nothing if one no longer
  /// exists.
  void SetGuideTargets(const Targets& targets, bool isCircle);
  /// Removes the hole and the dimming. The image still blocks taps.
  void Clear();
  /// For forms that close. The dimming fades out after the form is gone, and no longer blocks taps.
  void FadeAway() const;

  /// The area of the hole, relative to this object's pivot; empty without one.
  const engine::Rect& HollowArea() const { return area_; }
  /// Returns the area of a target, relative to the same pivot.
  engine::Rect GetBoundsOnUICanvas(const engine::SceneObject& target) const;

  void OnCreated() override;

 private:
  engine::Block& Mask() const;
  void ShowFrame(bool isCircle) const;

  engine::Rect area_;
  float dimming_ = 0;
};

}  // namespace game
