#pragma once

#include <functional>
#include <string>

#include "engine/anim/particles/Particles.h"
#include "engine/anim/person/Skeleton.h"
#include "game/core/assets/PrefabPool.h"

namespace game {

/// A machine that dries hair and then disappears.
class DryMachine : public ActivatablePoolPrefabBase {
 public:
  /// `drawing` is the name of its skeleton, such as "skeletons/dryer".
  explicit DryMachine(std::string drawing) : drawing_(std::move(drawing)) {}

  void OnInit() override;
  void OnLateFrame() override;
  /// Starts drying at that point of the world, with a sound while it blows. Returns false if there is no drawing of it.
  bool Begin(engine::SceneObject& ground, engine::Vec2 at, int sound);
  /// Ignores skins that the machine doesn't have.
  void ChangeSkinPath(const std::string& skinPath);
  /// Called once, when the hair is dry.
  std::function<void()> AnimationCompletion;

 private:
  void OnAnimationEnded(const std::string& animation);
  void OnEvent(const std::string& event);
  engine::Skeleton& Figure() const { return *Object().Get<engine::Skeleton>(); }

  std::string drawing_;
  int sound_ = 0;
  /// The air that it blows.
  engine::Ref<engine::Particles> air_;
};

}  // namespace game
