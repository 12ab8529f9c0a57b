#pragma once

#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Belonging.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

/// The mouse or finger. Finds the object under it and calls that object's handlers. All positions are in game pixels.
class Pointer : public Singleton<Pointer> {
 public:
  /// A press becomes a drag after moving this many pixels.
  static constexpr float kDragDistance = 15;

  Vec2 At() const { return at_; }
  Vec2 PressedAt() const { return pressedAt_; }
  /// The distance moved since the last step.
  Vec2 Movement() const { return movement_; }
  bool Dragging() const { return dragging_; }
  /// True while handlers hear of a gesture that was interrupted, not finished by the player.
  bool Cancelled() const { return cancelled_; }

  /// Returns the topmost object that catches the pointer at this pixel, or nullptr.
  static SceneObject* TopAt(Vec2 pixel);
  /// Like TopAt(), at the pointer's own position.
  SceneObject* Over() const { return TopAt(at_); }
  /// Like TopAt(), at the centre of an object.
  static SceneObject* TopOn(const SceneObject& object);

  /// Must be called when an object appears. A player who taps quickly still means what was there before, so taps on the
  /// same spot ignore the newcomer for a moment, and a little longer while the quick taps continue.
  void Welcome(SceneObject& newcomer);
  /// Must be called when an object disappears. If it was tapped last, quick taps that follow on the same spot are still
  /// meant for it, and do nothing to what lies beneath.
  void OnDisappeared(const SceneObject& object);
  /// Returns whether the player keeps tapping the same spot, and already did so at that real time.
  bool KeepsTappingSince(double time) const;
  /// Like KeepsTappingSince(), but only until the player has had time to notice what changed then.
  bool MayHaveMissed(double changedAt) const;

  /// Passes this step's input on to the handlers.
  void Step();
  /// Ends the current gesture without a click, because the game was paused or lost the focus.
  void Cancel();

 private:
  friend class Singleton<Pointer>;
  Pointer() = default;
  ~Pointer() = default;

  /// An object that waits for the rest of a gesture. It is forgotten as soon as it is hidden or destroyed.
  class Target : public Belonging {
   public:
    void Set(SceneObject* object);
    void Clear() { Leave(); }

   private:
    bool OnOwnerHidden() override;
    void OnOwnerGone() override {}
  };

  /// An object that the player may not have noticed yet.
  struct Newcomer {
    Ref<SceneObject> object;
    double appearedAt;
  };

  /// Whether the object appeared under the finger too recently for a tap to be meant for it.
  bool IsTooNew(const SceneObject& top) const;
  /// Whether a tap comes too soon after a change in the same spot for the player to have reacted to it.
  bool IsTooSoonAfter(double changedAt) const;
  double SinceLastPress() const;
  bool IsSameSpot() const;
  bool KeepsTapping() const;
  void Press();
  void Move();
  void BeginDrag();
  void SendPointerUp();
  void Release(SceneObject* over);

  Vec2 at_, pressedAt_, movement_;
  Target pressed_, clicked_, dragged_;
  bool dragging_ = false, cancelled_ = false;
  std::vector<Newcomer> newcomers_;
  Ref<SceneObject> tapped_;
  double disappearedAt_ = -1, pressedTime_ = -1, tappingSince_ = 0;  ///< all in real time
};

}  // namespace engine
