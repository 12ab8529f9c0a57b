#include "game/dressup/figure/DryMachine.h"

#include <cmath>
#include <numbers>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/data/SoundExtension.h"
#include "game/dressup/figure/PrefabPoolManager.h"

namespace game {

namespace {

constexpr auto kDryAnimation = "dryerhair";

// Events of its animation
constexpr auto kAirStarts = "blows", kAirStops = "rests";

// The bone and the point of the drawing where the air comes out.
constexpr auto kMachine = "machine";
constexpr engine::Vec2 kMouth{6, 45};

void Fade(engine::Skeleton& figure, float to) {
  constexpr float kSeconds = 0.2f;
  engine::Tweens::Kill(figure);
  engine::Tween(figure).Alpha(to, kSeconds);
}

}  // namespace

void DryMachine::OnInit() {
  engine::Skeleton& figure = Object().GetOrAdd<engine::Skeleton>();
  if (!figure.Rig()) figure.SetRig(engine::Rigs::Instance().Find(drawing_));
  figure.Completed.Add(engine::On<&DryMachine::OnAnimationEnded>(this));
  figure.EventReached.Add(engine::On<&DryMachine::OnEvent>(this));
  if (!air_) {
    air_ = Object().AddChild("Air").Add<engine::Particles>();
    air_->SetLook("warm-air");
  }
  ActivatablePoolPrefabBase::OnInit();
}

bool DryMachine::Begin(engine::SceneObject& ground, engine::Vec2 at, int sound) {
  constexpr float kSize = 0.46f;  // size beside a person, relative to the drawing
  if (!Figure().Rig() || !Figure().Rig()->FindAnimation(kDryAnimation)) return false;
  Object().SetParent(ground, engine::SceneObject::Keep::InParent);
  Object().Place().SetSize(Figure().Rig()->Size() * kSize);
  Object().Place().SetWorld(at);
  Figure().SetAnimation(kDryAnimation, false);
  Figure().SetAlpha(0);
  Fade(Figure(), 1);
  air_->Clear();
  sound_ = sound;
  return true;
}

void DryMachine::OnLateFrame() {
  const engine::Vec2 mouth = Figure().PlaceOf(kMachine, kMouth);
  const engine::Vec2 back = Figure().PlaceOf(kMachine, kMouth + engine::Vec2{1, 0}) - mouth;
  air_->Object().Place().SetWorld(mouth);
  air_->Object().Place().SetTurn(std::atan2(back.y, back.x) * 180 / std::numbers::pi_v<float>);
}

void DryMachine::ChangeSkinPath(const std::string& skinPath) {
  if (Figure().Rig() && Figure().Rig()->FindSkin(skinPath)) Figure().SetSkin(skinPath);
}

void DryMachine::OnEvent(const std::string& event) {
  if (event == kAirStarts) {
    air_->Play();
    SoundExtension::PlaySound(sound_);
  } else if (event == kAirStops) {
    air_->Stop();
    Fade(Figure(), 0);
  }
}

void DryMachine::OnAnimationEnded(const std::string& animation) {
  if (animation != kDryAnimation) return;
  PrefabPoolManager::Instance().DespawnObj(*this);
  if (const auto done = std::exchange(AnimationCompletion, {})) done();
}

}  // namespace game
