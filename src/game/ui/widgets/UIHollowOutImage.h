#pragma once

#include <vector>

#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Dims the screen except for a hole around the target of a guide, or around each of two targets that are far apart.
class UIHollowOutImage : public engine::Component {
  PARTS((engine::Image, HollowFrame))

 public:
  using Targets = std::vector<engine::Ref<engine::SceneObject>>;

  /// Which targets let taps through.
  enum class Way { First, All, None };

  /// Takes at least one target, anywhere on the screen. Call it again when they move. Does nothing if one no longer
  /// exists.
  void SetGuideTargets(const Targets& targets, bool isCircle, Way way = Way::First);
  /// Removes the hole and the dimming. The image still blocks taps.
  void Clear();
  /// For forms that close. The dimming fades out after the form is gone, and no longer blocks taps.
  void FadeAway() const;

  /// The area of all holes, relative to this object's pivot; empty without a hole.
  const engine::Rect& HollowArea() const { return area_; }
  /// Returns the area of a target, relative to the same pivot.
  engine::Rect AreaOf(const engine::SceneObject& target) const;

  void OnCreated() override;

 private:
  engine::Block& Mask() const;
  float DimmingOver(const engine::SceneObject& target) const;
  void Open(const engine::Block::Opening& hole, bool isCircle);

  engine::Ref<engine::Image> windowFrame_;
  engine::Rect area_;
  float dimming_ = 0;
};

}  // namespace game
