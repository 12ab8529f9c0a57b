#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

/// Moves a content behind a window by drags, by the wheel and by code.
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  enum class Movement { Free, Elastic, Clamped };

  SceneObject* Content() const { return content_.Get(); }
  void SetContent(SceneObject* content);
  /// The part through which the content is seen.
  SceneObject& Viewport() const { return Object(); }

  bool Sideways() const { return sideways_; }
  bool Upright() const { return upright_; }
  void SetDirections(bool sideways, bool upright);
  Movement Kind() const { return movement_; }
  void SetKind(Movement movement) { movement_ = movement; }
  void SetInertia(bool inertia) { inertia_ = inertia; }

  /// The content's anchored position.
  Vec2 Position() const;
  void SetPosition(Vec2 position);
  /// 0 = left and lower end, 1 = right and upper end.
  Vec2 Normalised() const;
  void SetNormalised(Vec2 position);
  void ToTop() { SetNormalised({Normalised().x, 1}); }
  /// Stands still until it is moved again.
  void StopMovement() { speed_ = {}; }
  bool Dragging() const { return dragging_; }

  /// Once a step when the content stands elsewhere than in the last one, whoever moved it; with `Normalised`.
  Signal<Vec2>& Moved() { return moved_; }

  void OnCreated() override;
  void OnDisabled() override;
  void OnBeginDrag(const Pointer& pointer) override;
  void OnDrag(const Pointer& pointer) override;
  void OnEndDrag(const Pointer& pointer) override;
  void OnWheel(const Pointer& pointer, float notches) override;
  void OnFrame(float seconds) override;
  void OnLateFrame() override;

 private:
  /// The content as seen in the viewport; one smaller than that counts as large as it, about its pivot.
  Rect ContentBox() const;
  Rect Room() const;
  /// What brings the content, once it was moved, back to the edges that it has left.
  Vec2 BackToEdges(Vec2 movement = {}) const;
  Vec2 Allowed(Vec2 movement) const;
  void MoveBy(Vec2 movement) { SetPosition(Position() + movement); }
  float Drift(float& speed, float back, float seconds) const;

  Ref<SceneObject> content_;
  Movement movement_ = Movement::Elastic;
  bool sideways_ = true, upright_ = true, inertia_ = true, dragging_ = false;
  Vec2 speed_, grabbed_, positionAtGrab_, lastPosition_, reported_;
  Signal<Vec2> moved_;
};

}  // namespace engine
