#pragma once

#include <functional>
#include <string>

#include "engine/anim/particles/Particles.h"
#include "engine/anim/person/Skeleton.h"
#include "game/core/assets/PrefabPool.h"

namespace game {

/// Dries hair, and goes when that is done.
class DryMachine : public ActivatablePoolPrefabBase {
 public:
  /// `path` as tasks have it: "machines/dryer" is the skeleton "skeletons/dryer".
  explicit DryMachine(std::string path) : path_(std::move(path)) {}

  void OnInit() override;
  void OnLateFrame() override;
  /// Dries at that point of the world, and is heard while it blows. False where there is no drawing of it.
  bool Begin(engine::SceneObject& ground, engine::Vec2 at, int sound);
  /// One that it doesn't have changes nothing.
  void ChangeSkinPath(const std::string& skinPath);
  /// Called once, when the hair is dry.
  std::function<void()> AnimationCompletion;

 private:
  void OnAnimationEnded(const std::string& animation);
  void OnEvent(const std::string& event);
  engine::Skeleton& Figure() const { return *Object().Get<engine::Skeleton>(); }

  std::string path_;
  int sound_ = 0;
  /// Blows out of its mouth.
  engine::Ref<engine::Particles> air_;
};

}  // namespace game
