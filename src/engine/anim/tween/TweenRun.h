#pragma once

#include <functional>
#include <limits>
#include <memory>
#include <vector>

#include "engine/anim/Ease.h"
#include "engine/base/links/Ref.h"
#include "engine/scene/Belonging.h"
#include "engine/scene/Component.h"

namespace engine {

enum class Loop { Restart, ThereAndBack };

/// What a tween or a sequence belongs to: an object, or one of its components.
struct TweenOwner {
  TweenOwner(SceneObject& object) : object(object) {}
  TweenOwner(Component& part) : object(part.Object()), part(&part) {}

  SceneObject& object;
  Component* part = nullptr;
};

/// A running tween or sequence. It can be moved to any point of its time.
class TweenRun : public Belonging, public std::enable_shared_from_this<TweenRun> {
 public:
  explicit TweenRun(const TweenOwner& owner);

  // Settings, made before it moves
  double delay = 0;
  /// Seconds of one leg.
  double length = 0;
  /// Number of legs; -1 = forever.
  int loops = 1;
  Loop loop = Loop::Restart;
  Ease ease = Ease::OutQuad;
  std::unique_ptr<EaseCurve> curve;
  bool relative = false;
  std::function<void()> onStep, onDone, onKill;

  /// Seconds in total: the delay and all legs.
  double Total() const;
  /// Moves it to a point of its total time.
  void MoveTo(double time);
  /// Moves it back to where it was before it began. Calls no callbacks.
  void Rewind();
  /// Jumps to the end. One that runs forever jumps to the end of its present leg.
  void Complete();

  void End();
  /// Ends it without calling any callbacks, because the run of the game is over.
  virtual void Forget();
  bool Ended() const { return ended_; }
  bool Finished() const { return ended_ || time_ >= Total(); }

  /// The component that it belongs to, or nullptr if it belongs to the object itself.
  const Component* Part() const { return part_.Get(); }
  /// Whether a sequence moves it.
  bool Inside() const { return inside_; }
  void SetInside() { inside_ = true; }

 protected:
  // Allows for rounding: eleven steps of 1/55 s must reach 0.2 s.
  static constexpr double kTolerance = 0.0005;

  /// Called when it begins to move. Starting values are read here.
  virtual void Begin() {}
  /// Shows the state at `part` of a leg. The ease is already applied.
  virtual void Show(int /*leg*/, float /*part*/) {}
  virtual void ShowStart() { Show(0, ProgressAt(0)); }
  virtual void NotifyKilled();

 private:
  static constexpr double kBefore = -1;

  template <class F>
  void Call(const F& callback, const char* name);
  void OnOwnerGone() override { End(); }
  float ProgressAt(double part) const;

  Ref<Component> part_;
  bool onPart_, inside_ = false, begun_ = false, moving_ = false, ended_ = false, notified_ = false;
  double time_ = kBefore;
};

}  // namespace engine
