#pragma once

#include <vector>

#include "engine/ui/graphics/Block.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Darkens the screen but for a hole around what a guide points at, or one around each of two targets that lie apart.
class UIHollowOutImage : public engine::Component {
  PARTS((engine::Image, HollowFrame))

 public:
  using Targets = std::vector<engine::Ref<engine::SceneObject>>;

  /// Where fingers get through.
  enum class Way { First, All, None };

  /// At least one, wherever they lie on the screen. Call it again when they move; nothing changes when one is gone.
  void SetGuideTargets(const Targets& targets, bool isCircle, Way way = Way::First);
  /// No hole, and no dark either: it only catches the fingers.
  void Clear();
  /// For a form that closes: its dark stays behind for a moment and fades. Fingers get through it at once.
  void FadeAway() const;

  /// All that can be seen through it, from this object's pivot; empty without a hole.
  const engine::Rect& HollowArea() const { return area_; }
  /// Where a target lies, as seen from there.
  engine::Rect AreaOf(const engine::SceneObject& target) const;

  void OnCreated() override;

 private:
  engine::Block& Mask() const;
  float DarkOver(const engine::SceneObject& target) const;
  void Open(const engine::Block::Opening& hole, bool isCircle);

  engine::Ref<engine::Image> windowFrame_;
  engine::Rect area_;
  float dark_ = 0;
};

}  // namespace game
