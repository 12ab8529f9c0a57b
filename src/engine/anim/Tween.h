#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "engine/anim/tween/Movements.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// A tween or a sequence that was started. The handle stays true until it is cleared, even if the tween has ended.
class TweenHandle {
 public:
  TweenHandle() = default;
  TweenHandle(std::nullptr_t) {}
  /// Starts the tween in this step.
  explicit TweenHandle(std::shared_ptr<TweenRun> run);

  TweenHandle& Ease(engine::Ease ease);
  TweenHandle& Ease(EaseCurve curve);
  TweenHandle& Delay(float seconds);
  /// `legs`: how many times it runs; -1 = forever. With ThereAndBack, each way counts as one.
  TweenHandle& Loops(int legs, Loop loop = Loop::Restart);
  /// Makes the goal a distance from the starting value.
  TweenHandle& Relative();

  // Callbacks, one of each kind. Exceptions are logged.
  TweenHandle& OnStep(std::function<void()> callback);
  /// Called when the tween reaches its end.
  TweenHandle& OnDone(std::function<void()> callback);
  /// Called once and always last: when the tween has ended, was killed, or has lost its object.
  TweenHandle& OnKill(std::function<void()> callback);

  explicit operator bool() const { return run_ != nullptr; }
  bool Running() const { return run_ && !run_->Ended(); }
  /// Stops the tween where it is.
  void Kill();
  /// Jumps to the end.
  void Complete();

 protected:
  friend class Sequence;
  std::shared_ptr<TweenRun> run_;
};

enum class PathLine { Straight, Smooth };

/// Moves a property from its present value to a goal. Each function is named after its property:
///
///     Tween(image).Alpha(0, 0.2f).Ease(Ease::InOutCubic).Delay(0.1f).Loops(-1, Loop::ThereAndBack).OnDone(f);
///
/// The goal is fixed when the tween is created, the starting value when it begins to move. A tween ends with its
/// target, but goes on while that is hidden. Tweens of the place belong to the object, even if they were created on a
/// component; all others belong to the component.
template <class T>
class Tween {
 public:
  explicit Tween(T& target) : target_(target) {}

  // The place
  TweenHandle World(Vec2 to, float seconds) const { return Start<PropertyRun>(seconds, World(), Pack(to)); }
  TweenHandle WorldX(float to, float seconds) const { return World({to, kKeepAxis}, seconds); }
  TweenHandle WorldY(float to, float seconds) const { return World({kKeepAxis, to}, seconds); }
  TweenHandle Local(Vec2 to, float seconds) const { return Start<PropertyRun>(seconds, Local(), Pack(to)); }
  TweenHandle LocalX(float to, float seconds) const { return Local({to, kKeepAxis}, seconds); }
  TweenHandle LocalY(float to, float seconds) const { return Local({kKeepAxis, to}, seconds); }
  TweenHandle Anchored(Vec2 to, float seconds) const { return Start<PropertyRun>(seconds, Anchored(), Pack(to)); }
  TweenHandle AnchoredX(float to, float seconds) const { return Anchored({to, kKeepAxis}, seconds); }
  TweenHandle AnchoredY(float to, float seconds) const { return Anchored({kKeepAxis, to}, seconds); }
  TweenHandle Scale(Vec2 to, float seconds) const { return Start<PropertyRun>(seconds, Scale(), Pack(to)); }
  TweenHandle Scale(float to, float seconds) const { return Scale(Vec2{to, to}, seconds); }
  TweenHandle Size(Vec2 to, float seconds) const { return Start<PropertyRun>(seconds, Size(), Pack(to)); }
  TweenHandle Width(float to, float seconds) const { return Size({to, kKeepAxis}, seconds); }
  TweenHandle Height(float to, float seconds) const { return Size({kKeepAxis, to}, seconds); }
  /// Degrees counterclockwise. 360 is a full turn, not none.
  TweenHandle Turn(float to, float seconds) const { return Start<PropertyRun>(seconds, Turn(), Pack(to)); }
  TweenHandle TurnY(float to, float seconds) const { return Start<PropertyRun>(seconds, TurnY(), Pack(to)); }

  /// Moves through points in the world at an even pace.
  TweenHandle WorldPath(std::vector<Vec2> points, float seconds, PathLine line = PathLine::Smooth) const {
    return Start<PathRun>(seconds, World(), std::move(points), line == PathLine::Smooth);
  }
  TweenHandle LocalPath(std::vector<Vec2> points, float seconds, PathLine line = PathLine::Smooth) const {
    return Start<PathRun>(seconds, Local(), std::move(points), line == PathLine::Smooth);
  }
  /// Moves to a point in one hop, in world units. The pace is even unless an ease is given.
  TweenHandle Jump(Vec2 to, float height, float seconds) const { return Start<JumpRun>(seconds, World(), to, height); }
  /// Shakes the object with `vibrato` jolts a second, weaker and weaker. Each jolt goes back to within `randomness`
  /// degrees of the last one. The object ends where it began.
  TweenHandle Shake(float seconds, float strength = 5, int vibrato = 10, float randomness = 90) const {
    const int jolts = std::max(1, static_cast<int>(seconds * static_cast<float>(vibrato)));
    return Start<ShakeRun>(seconds, Anchored(), strength, jolts, randomness);
  }

  // What the component shows. It must have a property of that name
  TweenHandle Alpha(float to, float seconds) const { return Change<&T::Alpha, &T::SetAlpha>(to, seconds); }
  TweenHandle Colour(const engine::Colour& to, float seconds) const {
    return Change<&T::Colour, &T::SetColour>(to, seconds);
  }
  TweenHandle Fill(float to, float seconds) const { return Change<&T::Fill, &T::SetFill>(to, seconds); }
  TweenHandle Value(float to, float seconds) const { return Change<&T::Value, &T::SetValue>(to, seconds); }
  /// Changes any other property: `Tween(text).Change<&Text::OutlineColour, &Text::SetOutlineColour>(kWhite, 0.2f)`.
  template <auto get, auto set, class V>
  TweenHandle Change(const V& to, float seconds) const {
    return Start<PropertyRun>(TweenOwner(target_), seconds, PropertyOf<T, V, get, set>(target_), Pack(to));
  }

  /// Passes a number that runs from one value to another to `set`, once a step.
  TweenHandle Value(float from, float to, float seconds, std::function<void(float)> set) const {
    return Start<ValueRun>(TweenOwner(target_), seconds, from, to, std::move(set));
  }

 private:
  template <class Target, class V, auto get, auto set>
  static Property PropertyOf(Target& target) {
    return {&target, [](const void* from) { return Pack((static_cast<const Target*>(from)->*get)()); },
            [](void* to, const Numbers& value) { (static_cast<Target*>(to)->*set)(Unpack<V>(value)); }};
  }
  template <class V, auto get, void (Place::*set)(V)>
  Property InPlace() const {
    return PropertyOf<Place, V, get, set>(Object().Place());
  }
  Property World() const { return InPlace<Vec2, &Place::World, &Place::SetWorld>(); }
  Property Local() const { return InPlace<Vec2, &Place::Local, &Place::SetLocal>(); }
  Property Anchored() const { return InPlace<Vec2, &Place::Anchored, &Place::SetAnchored>(); }
  Property Scale() const { return InPlace<Vec2, &Place::Scale, &Place::SetScale>(); }
  Property Size() const { return InPlace<Vec2, &Place::Size, &Place::SetSize>(); }
  Property Turn() const { return InPlace<float, &Place::Turn, &Place::SetTurn>(); }
  Property TurnY() const { return InPlace<float, &Place::TurnY, &Place::SetTurnY>(); }

  SceneObject& Object() const {
    if constexpr (std::is_base_of_v<SceneObject, T>) {
      return target_;
    } else {
      return target_.Object();
    }
  }

  template <class Run, class... A>
  TweenHandle Start(float seconds, A&&... arguments) const {
    return Start<Run>(TweenOwner(Object()), seconds, std::forward<A>(arguments)...);
  }
  template <class Run, class... A>
  static TweenHandle Start(const TweenOwner& owner, float seconds, A&&... arguments) {
    auto run = std::make_shared<Run>(owner, std::forward<A>(arguments)...);
    run->length = seconds;
    return TweenHandle(std::move(run));
  }

  T& target_;
};

}  // namespace engine
