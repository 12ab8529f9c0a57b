#include "game/events/board/EventCat.h"

#include <tuple>

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "game/data/SoundExtension.h"
#include "game/ui/flights/EffectManager.h"

namespace game {

using engine::Ease, engine::Tween;

namespace {

constexpr float kExitDistance = 190;  // distance from the cat's place to beyond the edge of the page

void PlayCatSound(int stage) {
  constexpr int kHungrySound = 2043, kFedSound = 2044;
  SoundExtension::PlaySound(stage == 1 ? kHungrySound : kFedSound);
}

}  // namespace

// Puts the pivots at the cats' feet, which stay in place whatever the cats do.
void EventCat::OnCreated() {
  while (Object().ChildCount() < kCats * kStages) Object().AddChild("Cat");
  for (int i = 0; i < Object().ChildCount(); ++i) {
    engine::Place& place = Object().Child(i).Place();
    const engine::Vec2 low = place.OffsetMin(), high = place.OffsetMax();
    place.SetPivot({0.5f, 0});
    place.SetOffsets(low, high);
  }
}

void EventCat::ShowNext() {
  engine::Tweens::Kill(Picture());
  Picture().SetActive(false);
  std::tie(cat_, stage_) = next_;
  Picture().SetActive(true);
  Picture().Place().SetScale(1);
  Picture().Place().SetAnchored({0, Picture().Place().Anchored().y});
}

void EventCat::Breathe() {
  constexpr engine::Vec2 kWideScale{1.012f, 0.98f};
  constexpr float kSeconds = 1.2f;
  Tween(Picture()).Scale(kWideScale, kSeconds).Ease(Ease::InOutSine).Loops(-1, engine::Loop::ThereAndBack);
}

void EventCat::Squeeze(float strength) {
  constexpr float kSqueezeSeconds = 0.09f, kReleaseSeconds = 0.2f;
  engine::Tweens::Kill(Picture());
  engine::Sequence(Picture())
      .Append(Tween(Picture()).Scale({1 + strength, 1 - strength}, kSqueezeSeconds).Ease(Ease::OutQuad))
      .Append(Tween(Picture()).Scale(1, kReleaseSeconds).Ease(Ease::OutBack));
}

// ---- what it does

void EventCat::Enter(int cat, int stage) {
  next_ = {cat, stage};
  busy_.Stop();
  busy_ = Start(ComeIn());
}

void EventCat::Eat(int cat, int stage) {
  next_ = {cat, stage};
  busy_.Stop();
  busy_ = Start(Dine());
}

void EventCat::OnCatSpineGraphicButtonClick() {
  busy_.Stop();
  busy_ = Start(LetPet());
}

engine::Routine EventCat::ComeIn() {
  constexpr float kSeconds = 0.5f;
  ShowNext();
  engine::Place& place = Picture().Place();
  place.SetAnchored({-kExitDistance, place.Anchored().y});
  Tween(Picture()).AnchoredX(0, kSeconds).Ease(Ease::OutBack);
  PlayCatSound(stage_);
  co_await engine::Seconds(kSeconds);
  Breathe();
}

engine::Routine EventCat::Dine() {
  constexpr int kBites = 3;
  constexpr float kStrength = 0.06f;
  for (int i = 0; i < kBites; ++i) {
    Squeeze(kStrength);
    co_await engine::Seconds(kMealSeconds / kBites);
  }
  EffectManager::ParticlesOn(Object(), "hearts").Play();
  co_await BecomeNext();
}

engine::Routine EventCat::LetPet() {
  constexpr float kStrength = 0.08f, kSeconds = 0.4f;
  Picture().Place().SetAnchored({0, Picture().Place().Anchored().y});
  Squeeze(kStrength);
  EffectManager::ParticlesOn(Object(), "hearts").Play();
  PlayCatSound(stage_);
  co_await engine::Seconds(kSeconds);
  co_await BecomeNext();
}

// Shows what the meal has changed, even if petting the cat interrupted it.
engine::Routine EventCat::BecomeNext() {
  constexpr float kGrowStrength = 0.12f, kLeaveSeconds = 0.35f;
  if (next_.first != cat_) {
    Tween(Picture()).AnchoredX(-kExitDistance, kLeaveSeconds).Ease(Ease::InQuad);
    co_await engine::Seconds(kLeaveSeconds);
    co_return co_await ComeIn();
  }
  if (next_.second != stage_) {
    ShowNext();
    Squeeze(kGrowStrength);
    PlayCatSound(stage_);
    co_await engine::Seconds(kLeaveSeconds);
  }
  Breathe();
}

}  // namespace game
