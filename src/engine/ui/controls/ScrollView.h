#pragma once

#include "engine/base/links/Signal.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

/// A window onto a larger content, which is scrolled by dragging, by the mouse wheel or by code.
class ScrollView : public Component, public DragHandler, public WheelHandler {
 public:
  /// Free contents can be dragged past their ends and stay there. The wheel stops at the ends in any case.
  enum class Movement { Free, Elastic, Clamped };

  SceneObject* Content() const { return content_.Get(); }
  void SetContent(SceneObject* content);
  /// The object through which the content is seen.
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
  /// The scroll position from 0 (left and lower end) to 1 (right and upper end).
  Vec2 Normalised() const;
  void SetNormalised(Vec2 position);
  void ScrollToTop() { SetNormalised({Normalised().x, 1}); }
  /// Stops the content from coasting after a drag.
  void StopMovement() { speed_ = {}; }
  bool Dragging() const { return dragging_; }

  /// Called once a step if the content has moved, whoever moved it. The argument is Normalised().
  Signal<Vec2>& Moved() { return moved_; }

  void OnCreated() override;
  void OnDisabled() override;
  bool OnCaught() override;
  void OnBeginDrag(const Pointer& pointer) override;
  void OnDrag(const Pointer& pointer) override;
  void OnEndDrag(const Pointer& pointer) override;
  void OnWheel(const Pointer& pointer, float notches) override;
  void OnFrame(float seconds) override;
  void OnLateFrame() override;

 private:
  /// The content's rectangle in the viewport's coordinates. If the content is smaller than the viewport, it counts as
  /// equally large, extended about its pivot.
  Rect ContentBox() const;
  Rect Room() const;
  /// Returns the movement that closes the gaps at the content's edges after it has moved by `movement`.
  Vec2 BackToEdges(Vec2 movement = {}) const;
  /// Returns the movement by which the content goes back by itself, which free contents never do.
  Vec2 PullBack(Vec2 movement = {}) const { return movement_ == Movement::Free ? Vec2{} : BackToEdges(movement); }
  Vec2 Allowed(Vec2 movement) const;
  void MoveBy(Vec2 movement) { SetPosition(Position() + movement); }
  float Drift(float& speed, float back, float seconds) const;

  Ref<SceneObject> content_;
  Movement movement_ = Movement::Elastic;
  bool sideways_ = true, upright_ = true, inertia_ = true, dragging_ = false;
  Vec2 speed_, grabbed_, positionAtGrab_, lastPosition_, reported_;
  double pace_ = 0;  ///< how fast the content moved in the last step, whoever moved it
  Signal<Vec2> moved_;
};

}  // namespace engine
