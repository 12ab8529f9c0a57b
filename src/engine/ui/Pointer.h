#pragma once

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Belonging.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/QuickTaps.h"

namespace engine {

/// The mouse or finger. Finds the object under it and calls that object's handlers. All positions are in game pixels.
class Pointer : public Singleton<Pointer> {
 public:
  /// A press becomes a drag after moving this many pixels. No hand lies quite still, so less than that is still a tap.
  static constexpr float kDragDistance = 24;

  Vec2 At() const { return at_; }
  Vec2 PressedAt() const { return pressedAt_; }
  /// The distance moved since the last step.
  Vec2 Movement() const { return movement_; }
  bool Dragging() const { return dragging_; }
  /// Whether a finger came down a moment ago and is still there: it may be about to tap.
  bool MayBeTapping() const;
  /// True while handlers hear of a gesture that was interrupted, not finished by the player.
  bool Cancelled() const { return cancelled_; }

  /// Returns the topmost object that catches the pointer at this pixel, or nullptr.
  static SceneObject* TopAt(Vec2 pixel);
  /// Like TopAt(), at the pointer's own position.
  SceneObject* Over() const { return TopAt(at_); }
  /// Like TopAt(), at the centre of an object.
  static SceneObject* TopOn(const SceneObject& object);

  /// Must be called when an object appears, so that quick taps which began before don't hit it.
  void Welcome(SceneObject& newcomer) { quickTaps_.Welcome(newcomer); }
  /// Must be called when an object disappears, so that quick taps on it don't hit what lies beneath.
  void OnDisappeared(const SceneObject& object);
  /// Must be called when an object will stand for something else from now on. A finger on it no longer clicks it.
  void Forget(const SceneObject& object);
  /// Returns whether the player keeps tapping the same spot, and already did so at that real time.
  bool KeepsTappingSince(double time) const { return quickTaps_.GoOnSince(time, at_); }
  /// Like KeepsTappingSince(), but only until the player has had time to notice what changed then.
  bool MayHaveMissed(double changedAt) const { return quickTaps_.MayHaveMissed(changedAt, at_); }

  /// Passes this step's input on to the handlers.
  void Step();
  /// Ends the current gesture without a click, because the game was paused or lost the focus.
  void Cancel();

 private:
  friend class Singleton<Pointer>;
  Pointer() = default;
  ~Pointer() = default;

  /// An object that waits for the rest of a gesture. It is forgotten once it is destroyed, or hidden for a whole step:
  /// pages hide and show their parts again in one go when they fill them anew.
  class Target : public Belonging {
   public:
    void Set(SceneObject* object);
    void Clear() { Leave(); }

   private:
    void OnOwnerGone() override {}
  };

  void ForgetHidden();
  void Press();
  void Move();
  void BeginDrag();
  void SendPointerUp();
  /// Returns what lies under the finger. If that has hardly moved but left what it pressed, returns what now lies over
  /// the spot that it pressed: usually the same object, or one that has covered it.
  SceneObject* LiftedFrom() const;
  void Release(SceneObject* over);

  Vec2 at_, pressedAt_, movement_;
  Ref<SceneObject> touched_;  ///< the part that was pressed
  Vec2 touchedSpot_;          ///< in that part's own coordinates
  Target pressed_, clicked_, dragged_;
  bool hasMoved_ = false, dragging_ = false, cancelled_ = false;
  QuickTaps quickTaps_;
};

}  // namespace engine
