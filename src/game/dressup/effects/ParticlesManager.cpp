#include "game/dressup/effects/ParticlesManager.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <string>
#include <utility>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/ui/Canvas.h"
#include "framework/forms/UIComponent.h"
#include "game/core/GameEntry.h"
#include "game/dressup/DressUpStage.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/FlightLayer.h"

namespace game {
namespace {

using engine::Particles;
using engine::Vec2;
using E = DressEffect;

struct Look {
  DressEffect effect;
  const char *start, *end;
};
// Names in content/particles.json. Tools have no effect at their end.
constexpr Look kLooks[] = {
    {E::Person, "dress", "dress-done"},
    {E::Part, "dress-part", "dress-part-done"},
    {E::Small, "merge", "grand"},
    {E::Hair, "dress-part", "dress-part-done"},
    {E::Face, "dress-part", "hearts"},
    {E::Eye, "merge", "grand"},
    {E::Lip, "merge", "hearts"},
    {E::Bag, "merge", "burst"},
    {E::Necklace, "merge", "grand"},
    {E::Tie, "merge", "grand"},
    {E::Room, "dress", "dress-done"},
    {E::Bling, "burst", "burst"},
    {E::Ding, "grand", "grand"},
    {E::Wash, "bubbles", ""},
    {E::WashHair, "bubbles", ""},
    {E::ArmHair, "puff", ""},
    {E::LegHair, "puff", ""},
    {E::BlowHair, "steam", ""},
    {E::Steam, "steam", ""},
    {E::Shower, "spray", ""},
    {E::Spray, "spray", ""},
    {E::Perfume, "spray", ""},
    {E::Dye, "spray", ""},
    {E::Trim, "crumbs", ""},
    {E::Iron, "steam", ""},
};

std::string NameOf(DressEffect effect, size_t index) {
  return "Effect" + std::to_string(static_cast<int>(effect)) + "_" + std::to_string(index);
}

struct Goals {
  Vec2 taskBtn, exp;
};
engine::PerRun<Goals> goals;

constexpr const char* kStartOfFlight[] = {"burst", "hearts", "dress-done"};

// Moves the warm air up and down, as a hand moves a dryer along the hair.
void GoUpAndDown(engine::SceneObject& dryer) {
  constexpr float kWay = 50, kSeconds = 0.5f;
  engine::Tweens::Kill(dryer);
  engine::Tween(dryer).AnchoredY(dryer.Place().Anchored().y - kWay, kSeconds).Loops(-1, engine::Loop::ThereAndBack);
}

// Adds particles above all pages.
Particles& AddInFront(Vec2 at, std::string_view look, int order) {
  engine::SceneObject& object = GameEntry::UI().MainCanvas().Object().AddChild("Light");
  object.Place().SetWorld(at);
  auto& particles = object.Add<Particles>();
  particles.SetLook(look);
  particles.SetOrder(order);
  return particles;
}

void BurstInFront(Vec2 at, std::string_view look, int order) {
  Particles& burst = AddInFront(at, look, order);
  burst.Stopped.Add([object = engine::Ref<engine::SceneObject>(burst.Object())] {
    if (object) object->Destroy();
  });
  burst.Play();
}

struct LightWay {
  Vec2 from, to;
  int order;
  float wait, pagesPerSecond;
};

// Lets a trail of light fly. `showDone` is called once, even if the flight is cut short.
void Fly(const LightWay& way, std::function<void()> showDone) {
  constexpr int kParts = 17;
  constexpr float kBend = 1 / 3.0f, kPageHeight = 21.65f, kShortest = 0.2f;
  const Vec2 whole = way.to - way.from, bend = way.from + whole / 2 + Vec2{whole.y, -whole.x} * kBend;
  const float seconds = std::max(kShortest, std::hypot(whole.x, whole.y) / kPageHeight / way.pagesPerSecond);
  Particles& light = AddInFront(way.from, "trail", way.order);
  light.Play();
  engine::SceneObject& object = light.Object();
  engine::Tween(object)
      .WorldPath(EffectManager::CurvePoints(kParts, way.from, bend, way.to), seconds)
      .Ease(engine::Ease::Linear)
      .Delay(way.wait)
      .OnDone([&object] { object.Destroy(); })
      .OnKill(std::move(showDone));
}

}  // namespace

void ParticlesManager::Play(DressEffect effect, Stage stage, const std::vector<Vec2>& places) {
  engine::SceneObject* layer = DressUpStage::Effects();
  const auto look = std::find_if(std::begin(kLooks), std::end(kLooks), [=](auto& one) { return one.effect == effect; });
  if (!layer || look == std::end(kLooks)) return;
  for (size_t i = 0; i < places.size(); ++i) {
    const std::string name = NameOf(effect, i);
    engine::SceneObject* existing = layer->Find(name);
    engine::SceneObject& object = existing ? *existing : layer->AddChild(name);
    object.Place().SetWorld(places[i]);
    auto& particles = object.GetOrAdd<Particles>();
    particles.Clear();
    particles.SetLook(stage == Stage::Start ? look->start : look->end);
    particles.Play();
    if (effect == E::BlowHair) GoUpAndDown(object);
  }
}

void ParticlesManager::Stop(DressEffect effect) {
  engine::SceneObject* layer = DressUpStage::Effects();
  for (size_t i = 0; layer; ++i) {
    engine::SceneObject* existing = layer->Find(NameOf(effect, i));
    if (!existing) return;
    engine::Tweens::Kill(*existing);
    existing->Get<Particles>()->Stop();
  }
}

void ParticlesManager::Burst(std::string_view look, Vec2 at) {
  BurstInFront(at, look, FlightOrder());
}

void ParticlesManager::PlayDressUpClickParticle(Vec2 at) {
  BurstInFront(at, "merge", FlightOrder());
}

void ParticlesManager::SetTaskBtnPos(const engine::SceneObject& button) {
  goals->taskBtn = button.Place().World();
}

void ParticlesManager::SetExpPos(const engine::SceneObject& counter) {
  goals->exp = counter.Place().World();
}

void ParticlesManager::PlayFlyTaskParticle(TaskCompleteType type, Vec2 from, std::function<void()> showDone,
                                           bool needAddTaskBtnPos) {
  constexpr Vec2 kBeside{0.3f, 0};
  const Vec2 to = needAddTaskBtnPos ? goals->taskBtn + kBeside : goals->taskBtn;
  BurstInFront(from, kStartOfFlight[static_cast<int>(type)], FlightOrder());
  Fly({from, to, FlightOrder(), 0.5f, 0.61f}, [to, showDone = std::move(showDone)] {
    if (DressUpStage::Effects()) BurstInFront(to, "burst", FlightOrder());  // the player may have gone on
    if (showDone) showDone();
  });
}

void ParticlesManager::PlayFlyExpParticle(TaskCompleteType type, Vec2 from, int orderLayer,
                                          std::function<void()> showDone) {
  BurstInFront(from, kStartOfFlight[static_cast<int>(type)], orderLayer);
  Fly({from, goals->exp, orderLayer, 0.25f, 0.91f}, std::move(showDone));
}

}  // namespace game
