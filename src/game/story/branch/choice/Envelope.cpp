#include "game/story/branch/choice/Envelope.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "game/data/SoundExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {
namespace {

// Folds the flap flat towards one of its edges, or unfolds it from there.
void Fold(engine::SceneObject& flap, engine::Vec2 rest, float fromScale, float toScale, float edge, float seconds,
          engine::Ease ease) {
  const float half = flap.Place().Height() / 2;
  const auto heightAt = [=](float scale) { return rest.y + edge * half * (1 - scale); };
  flap.Place().SetScale({1, fromScale});
  flap.Place().SetAnchored({rest.x, heightAt(fromScale)});
  engine::Tween(flap).Scale({1, toScale}, seconds).Ease(ease);
  engine::Tween(flap).AnchoredY(heightAt(toScale), seconds).Ease(ease);
}

}  // namespace

void Envelope::OnCreated() {
  restPositions_ = {Flap->Place().Anchored(), FlapOpen->Place().Anchored(), Letter->Place().Anchored()};
}

void Envelope::ShowSealed() {
  for (engine::SceneObject* part : {Seal.Get(), Flap.Get(), FlapOpen.Get(), Letter.Get()}) {
    engine::Tweens::Kill(*part);
    part->Place().SetScale(1);
  }
  Flap->Place().SetAnchored(restPositions_.flap);
  Letter->Place().SetAnchored(restPositions_.letter);
  Seal->SetActive(true);
  Flap->SetActive(true);
  FlapOpen->SetActive(false);
}

void Envelope::ShowOpen() {
  ShowSealed();
  Seal->SetActive(false);
  Flap->SetActive(false);
  FlapOpen->SetActive(true);
  FlapOpen->Place().SetAnchored(restPositions_.flapOpen);
  Letter->Place().SetAnchored(restPositions_.letter + engine::Vec2{0, kLetterRise});
}

engine::Routine Envelope::Open() {
  constexpr int kSealSound = 2074, kPaperSound = 2076;
  constexpr float kPop = 0.2f, kFold = 0.16f, kRise = 0.4f, kUpperEdge = 1, kLowerEdge = -1;
  SoundExtension::PlaySound(kSealSound);
  EffectManager::ParticlesOn(*Seal, "burst").Play();
  engine::Tween(*Seal).Scale(0, kPop).Ease(engine::Ease::InBack);
  co_await engine::Seconds(kPop);
  Fold(*Flap, restPositions_.flap, 1, 0, kUpperEdge, kFold, engine::Ease::InQuad);
  co_await engine::Seconds(kFold);
  Flap->SetActive(false);
  FlapOpen->SetActive(true);
  Fold(*FlapOpen, restPositions_.flapOpen, 0, 1, kLowerEdge, kFold, engine::Ease::OutQuad);
  co_await engine::Seconds(kFold);
  SoundExtension::PlaySound(kPaperSound);
  engine::Tween(*Letter).AnchoredY(restPositions_.letter.y + kLetterRise, kRise).Ease(engine::Ease::OutBack);
  co_await engine::Seconds(kRise);
}

}  // namespace game
