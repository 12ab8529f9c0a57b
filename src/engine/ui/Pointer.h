#pragma once

#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/Belonging.h"
#include "engine/ui/PointerHandlers.h"

namespace engine {

/// The one pointer: finds what lies under it and tells the handlers there. All places are game pixels.
class Pointer : public Singleton<Pointer> {
 public:
  /// A press becomes a drag after so many pixels.
  static constexpr float kDragDistance = 15;

  Vec2 At() const { return at_; }
  Vec2 PressedAt() const { return pressedAt_; }
  /// Since the last step.
  Vec2 Movement() const { return movement_; }
  bool Dragging() const { return dragging_; }
  /// The gesture ends, but nobody meant it to.
  bool Cancelled() const { return cancelled_; }

  /// The topmost object that catches pointers at a pixel; none where nothing does.
  static SceneObject* TopAt(Vec2 pixel);
  /// The same under the pointer.
  SceneObject* Over() const { return TopAt(at_); }
  /// The same on the middle of an object.
  static SceneObject* TopOn(const SceneObject& object);

  /// It has just come. Whoever taps in a hurry means what was there before: for a moment, and while he taps on and on
  /// and can't have seen it yet, more taps on the same spot do nothing to it.
  void Welcome(SceneObject& newcomer);
  /// It goes. If it was tapped last, quick taps that follow on the same spot are still meant for it, and do nothing to
  /// what lies beneath.
  void TakeLeave(const SceneObject& goer);
  /// The same spot is tapped again and again, and was already at that real time.
  bool GoesOnSince(double time) const;
  /// The same, and whoever taps can't have seen yet what changed then.
  bool Overlooks(double changedAt) const;

  /// Hands on what Input says of this step.
  void Step();
  /// The game was paused or lost the focus: whoever is pressed or dragged hears the end of it, but no click.
  void Cancel();

 private:
  friend class Singleton<Pointer>;
  Pointer() = default;
  ~Pointer() = default;

  /// An object that waits for the rest of a gesture. Hidden or destroyed, it is none from then on.
  class Target : public Belonging {
   public:
    void Set(SceneObject* object);
    void Clear() { Leave(); }

   private:
    bool OnOwnerHidden() override;
    void OnOwnerGone() override {}
  };

  /// It has come under the finger.
  bool IsTooNew(const SceneObject& top) const;
  double Rest() const;
  bool IsSameSpot() const;
  bool GoesOn() const;
  void Press();
  void Move();
  void BeginDrag();
  void LetGo();
  void Release(SceneObject* over);

  Vec2 at_, pressedAt_, movement_;
  Target pressed_, clicked_, dragged_;
  bool dragging_ = false, cancelled_ = false;
  std::vector<Ref<SceneObject>> newcomers_;  ///< of one step
  Ref<SceneObject> tapped_;
  double cameAt_ = 0, wentAt_ = 0, pressedTime_ = -1, goesOnSince_ = 0;  ///< real time
};

}  // namespace engine
