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

/// Whom a tween or a sequence belongs to: an object, or one part of it.
struct TweenOwner {
  TweenOwner(SceneObject& object) : object(object) {}
  TweenOwner(Component& part) : object(part.Object()), part(&part) {}

  SceneObject& object;
  Component* part = nullptr;
};

/// A tween or a sequence on its way: something that can be put at any moment of its time.
class TweenRun : public Belonging, public std::enable_shared_from_this<TweenRun> {
 public:
  explicit TweenRun(const TweenOwner& owner);

  // Settings, made before it moves
  double delay = 0;
  /// Of one leg.
  double length = 0;
  /// Legs; -1 for ever.
  int loops = 1;
  Loop loop = Loop::Restart;
  Ease ease = Ease::OutQuad;
  std::unique_ptr<EaseCurve> curve;
  bool relative = false;
  std::function<void()> onStep, onDone, onKill;

  /// Delay and all legs.
  double Total() const;
  /// Puts it at a moment of its total time.
  void MoveTo(double time);
  /// Back to where it stood before it moved, without a word to anybody.
  void Rewind();
  /// To the end; one that never ends goes to the end of its leg.
  void Complete();

  void End();
  /// Ends without a word to anybody: the run of the game is over.
  virtual void Forget();
  bool Ended() const { return ended_; }
  bool Finished() const { return ended_ || time_ >= Total(); }

  /// Of an object itself: none.
  const Component* Part() const { return part_.Get(); }
  /// Moved by a sequence, not by itself.
  bool Inside() const { return inside_; }
  void SetInside() { inside_ = true; }

 protected:
  // Eleven steps of 1/55 s are 0.2 s, whatever their sum in binary is.
  static constexpr double kTolerance = 0.0005;

  /// It begins to move: start values are read now.
  virtual void Begin() {}
  /// `part` of the way of a leg, after the ease.
  virtual void Show(int /*leg*/, float /*part*/) {}
  virtual void ShowStart() { Show(0, WayAt(0)); }
  virtual void TellKilled();

 private:
  static constexpr double kBefore = -1;

  template <class F>
  void Call(const F& callback, const char* name);
  void OnOwnerGone() override { End(); }
  float WayAt(double part) const;

  Ref<Component> part_;
  bool onPart_, inside_ = false, begun_ = false, moving_ = false, ended_ = false, told_ = false;
  double time_ = kBefore;
};

}  // namespace engine
