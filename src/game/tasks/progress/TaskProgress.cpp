#include "game/tasks/progress/TaskProgress.h"

#include "engine/anim/Tweens.h"
#include "engine/base/text/Numbers.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

float PartOf(int done, int total) {
  return total > 0 ? static_cast<float>(done) / static_cast<float>(total) : 0;
}

}  // namespace

void TaskProgress::ShowPart(float part) {
  constexpr float kPercent = 100;
  ProgressSlider->SetFill(part);
  ProgressText->SetText(engine::ToText(static_cast<int>(part * kPercent)) + "%");
  ProgressBarParticle->Place().SetAnchored({part * ProgressSlider->Object().Place().Width(), 0});
}

void TaskProgress::Show(int done, int total) {
  engine::Tweens::Kill(*this);
  EffectManager::ParticlesOn(*ProgressBarParticle, "trail").Stop();
  ShowPart(PartOf(done, total));
}

engine::TweenHandle TaskProgress::Grow(int done, int total) {
  constexpr float kSeconds = 0.5f;
  engine::Tweens::Kill(*this);
  EffectManager::ParticlesOn(*ProgressBarParticle, "trail").Play();
  engine::TweenHandle growing = engine::Tween(*this).Value(ProgressSlider->Fill(), PartOf(done, total), kSeconds,
                                                           [this](float part) { ShowPart(part); });
  growing.OnKill([this] { EffectManager::ParticlesOn(*ProgressBarParticle, "trail").Stop(); });
  return growing;
}

}  // namespace game
