#include "game/dressup/effects/ParticlesManager.h"

#include <algorithm>
#include <iterator>
#include <string>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/dressup/DressUpStage.h"
#include "game/ui/HomePage.h"
#include "game/ui/flights/FlightLayer.h"
#include "game/ui/flights/FrontParticles.h"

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
  FrontParticles::Burst(at, look, FlightOrder());
}

void ParticlesManager::PlayDressUpClickParticle(Vec2 at) {
  FrontParticles::Burst(at, "merge", FlightOrder());
}

void ParticlesManager::SetTaskBtnPos(const engine::SceneObject& button) {
  goals->taskBtn = button.Place().World();
}

void ParticlesManager::SetExpPos(const engine::SceneObject& counter) {
  goals->exp = counter.Place().World();
}

void ParticlesManager::PlayFlyTaskParticle(TaskCompleteType type, Vec2 from, std::function<void()> showDone,
                                           bool needAddTaskBtnPos) {
  using FrontParticles::kAbovePages;
  constexpr Vec2 kBeside{0.3f, 0};
  const Vec2 to = needAddTaskBtnPos ? goals->taskBtn + kBeside : goals->taskBtn;
  FrontParticles::Burst(from, kStartOfFlight[static_cast<int>(type)], kAbovePages);
  FrontParticles::Fly({from, to, kAbovePages, 0.5f, 6}, [to, showDone = std::move(showDone)] {
    if (HomePage::Find()) FrontParticles::Burst(to, "burst", kAbovePages);  // the player may have gone on
    if (showDone) showDone();
  });
}

void ParticlesManager::PlayFlyExpParticle(TaskCompleteType type, Vec2 from, int orderLayer,
                                          std::function<void()> showDone) {
  FrontParticles::Burst(from, kStartOfFlight[static_cast<int>(type)], orderLayer);
  FrontParticles::Fly({from, goals->exp, orderLayer, 0.25f, 9}, std::move(showDone));
}

}  // namespace game
