#include "game/ui/flights/EffectManager.h"

#include "engine/anim/Tween.h"

namespace game {

void EffectManager::FlyEffect(engine::Particles& effect, engine::Vec2 from, engine::Vec2 to, int sortingOrder,
                              std::function<void()> doneCall) {
  constexpr float kSeconds = 0.6f, kBend = 0.25f;
  constexpr int kParts = 10;
  const engine::Vec2 distance = to - from;
  const engine::Vec2 bend = from + distance / 2 + engine::Vec2{-distance.y, distance.x} * kBend;
  effect.Object().Place().SetWorld(from);
  effect.SetOrder(sortingOrder);
  effect.Play();
  engine::Tween(effect.Object())
      .WorldPath(CurvePoints(kParts, from, bend, to), kSeconds)
      .Ease(engine::Ease::InOutQuad)
      .OnKill(std::move(doneCall));
}

engine::Particles& EffectManager::ParticlesOn(engine::SceneObject& object, std::string_view look) {
  if (auto* existing = object.GetComponentInChildren<engine::Particles>(engine::SceneObject::Hidden::Include))
    return *existing;
  auto& created = object.AddChild("Sparks").Add<engine::Particles>();
  created.SetLook(look);
  return created;
}

std::vector<engine::Vec2> EffectManager::CurvePoints(int parts, engine::Vec2 from, engine::Vec2 bend, engine::Vec2 to) {
  std::vector<engine::Vec2> points;
  for (int i = 0; i <= parts; ++i) {
    const float t = static_cast<float>(i) / static_cast<float>(parts);
    points.push_back(from * ((1 - t) * (1 - t)) + bend * (2 * (1 - t) * t) + to * (t * t));
  }
  return points;
}

}  // namespace game
