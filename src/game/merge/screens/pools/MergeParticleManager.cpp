#include "game/merge/screens/pools/MergeParticleManager.h"

#include <memory>
#include <utility>

#include "game/merge/bubbles/BubbleNode.h"

namespace game {

using engine::Particles, engine::SceneObject;

MergeObjectPool& MergeParticleManager::PoolOf(std::string_view look) {
  const std::string name(look);
  engine::Ref<MergeObjectPool>& pool = pools_[name];
  if (pool) return *pool;
  std::unique_ptr<SceneObject> effect = SceneObject::Make("Effect");
  effect->SetActive(false);
  effect->Add<Particles>().SetLook(look);
  effect->Add<MergeAutoKillPooled>();
  SceneObject& home = Object().AddChild(name);
  pool = home.Add<MergeObjectPool>(home.Adopt(std::move(effect)));
  return *pool;
}

Particles& MergeParticleManager::ShowParticle(MergeObjectPool& pool, engine::Vec2 position, SceneObject* parent) {
  SceneObject& effect = pool.GetObject();
  effect.SetParent(parent ? *parent : Object(), SceneObject::Keep::InParent);
  effect.Place().SetScale(1);
  effect.Place().SetWorld(position);
  auto& particles = *effect.Get<Particles>();
  particles.Play();
  return particles;
}

void MergeParticleManager::ShowBubblePrickEffect(const MergeItemStatusModel& bubble, MergeObjectPool& pool,
                                                 engine::Vec2 position, SceneObject* parent) {
  Particles& pop = ShowParticle(pool, position, parent);
  pop.SetPicture(BubbleNode::PictureOf(bubble));
  pop.Play();
}

}  // namespace game
