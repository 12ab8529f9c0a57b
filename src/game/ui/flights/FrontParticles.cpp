#include "game/ui/flights/FrontParticles.h"

#include <cmath>

#include "engine/anim/Tween.h"
#include "engine/anim/particles/Particles.h"
#include "engine/ui/Canvas.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

using engine::Particles;
using engine::Vec2;

constexpr auto kName = "Light";

Particles& AddInFront(Vec2 at, std::string_view look, int order) {
  engine::SceneObject& object = GameEntry::UI().MainCanvas().Object().AddChild(kName);
  object.Place().SetWorld(at);
  auto& particles = object.Add<Particles>();
  particles.SetLook(look);
  particles.SetOrder(order);
  return particles;
}

}  // namespace

void FrontParticles::Burst(Vec2 at, std::string_view look, int order) {
  Particles& burst = AddInFront(at, look, order);
  burst.Stopped.Add([object = engine::Ref<engine::SceneObject>(burst.Object())] {
    if (object) object->Destroy();
  });
  burst.Play();
}

void FrontParticles::PlayPropItemAcceleratorVfx(Vec2 at) {
  for (const char* look : {"Unlocklight", "UpgradeEffect"}) Burst(at, look, kAbovePages);
}

void FrontParticles::Fly(const LightWay& way, std::function<void()> showDone) {
  constexpr int kParts = 17;
  constexpr float kBend = 1 / 3.0f;
  const Vec2 whole = way.to - way.from, bend = way.from + whole / 2 + Vec2{whole.y, -whole.x} * kBend;
  Particles& light = AddInFront(way.from, "trail", way.order);
  light.Play();
  engine::SceneObject& object = light.Object();
  engine::Tween(object)
      .WorldPath(EffectManager::CurvePoints(kParts, way.from, bend, way.to), std::hypot(whole.x, whole.y) / way.speed)
      .Ease(engine::Ease::Linear)
      .Delay(way.wait)
      .OnDone([&object] { object.Destroy(); })
      .OnKill(std::move(showDone));
}

void FrontParticles::PlayFlyLightParticle(Vec2 from, Vec2 to, std::function<void()> showDone) {
  Fly({from, to, kAbovePages, 0.25f, 20}, std::move(showDone));
}

void FrontParticles::EndScene() {
  const engine::SceneObject& page = GameEntry::UI().MainCanvas().Object();
  for (int i = page.ChildCount() - 1; i >= 0; --i) {
    if (page.Child(i).Name() == kName) page.Child(i).Destroy();
  }
}

}  // namespace game
