#include "game/dressup/figure/DryMachine.h"

#include <utility>

#include "game/dressup/figure/PrefabPoolManager.h"

namespace game {

namespace {

constexpr auto kDries = "dryerhair";

}  // namespace

void DryMachine::OnInit() {
  const std::string name = "skeletons/" + path_.substr(path_.find('/') + 1);
  engine::Skeleton& figure = Object().GetOrAdd<engine::Skeleton>();
  if (!figure.Rig()) figure.SetRig(engine::Rigs::Instance().Find(name));
  figure.Completed.Add(engine::On<&DryMachine::OnAnimationEnded>(this));
  ActivatablePoolPrefabBase::OnInit();
}

bool DryMachine::Begin(engine::SceneObject& ground, engine::Vec2 at) {
  if (!Figure().Rig() || !Figure().Rig()->FindAnimation(kDries)) return false;
  Object().SetParent(ground, engine::SceneObject::Keep::InParent);
  Object().Place().SetWorld(at);
  Figure().SetAnimation(kDries, false);
  return true;
}

void DryMachine::ChangeSkinPath(const std::string& skinPath) {
  if (Figure().Rig() && Figure().Rig()->FindSkin(skinPath)) Figure().SetSkin(skinPath);
}

void DryMachine::OnAnimationEnded(const std::string& animation) {
  if (animation != kDries) return;
  PrefabPoolManager::Instance().DespawnObj(*this);
  if (const auto done = std::exchange(AnimationCompletion, {})) done();
}

}  // namespace game
