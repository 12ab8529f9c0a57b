#include "game/passes/gifts/PiggyBankFilling.h"

#include "engine/anim/Sequence.h"
#include "engine/anim/Tweens.h"
#include "engine/base/run/Random.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/ui/HomePage.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/widgets/Reach.h"

namespace game {
namespace {

constexpr auto kClicked = "piggy_bank_entry_clicked";

bool IsNew() {
  return engine::Preferences::Instance().GetInt(kClicked) == 0;
}

// Whether nothing covers the entry and the home page shows its panels.
bool CanBeSeen(engine::SceneObject& entry) {
  auto* page = HomePage::Find();
  return page && !page->ArePanelsHidden() && IsInReach({entry});
}

}  // namespace

void PiggyBankFilling::SetClicked() {
  engine::Preferences::Instance().SetInt(kClicked, 1);
}

void PiggyBankFilling::OnEnabled() {
  constexpr double kInterval = 0.5;
  HideBubble();
  if (IsNew()) EffectManager::ParticlesOn(Object(), "glint").Play();
  Start(engine::Every(kInterval, [this] { UpdateDiamondCount(); }));
}

void PiggyBankFilling::UpdateDiamondCount() {
  if (!IsNew()) engine::Particles::StopBelow(Object());
  PiggyBankProxy& pig = PiggyBank();
  const int added = pig.AddedDiamond();
  if (added == 0 || pig.Model().firstReward || filling_.Running() || !CanBeSeen(*Object().Parent())) return;
  pig.SetAddedShown();
  filling_ = Start(Fill(added, pig.Model().diamondCount));
}

engine::Routine PiggyBankFilling::Fill(int added, int count) {
  constexpr float kLow = 35, kHigh = 40, kBob = 0.3f, kPop = 0.3f, kApart = 0.2f, kFade = 0.4f, kCounting = 1;
  constexpr double kFlight = 1.5, kPause = 0.3;
  Bubble->SetActive(true);
  Bubble->Place().SetAnchored({Bubble->Place().Anchored().x, kLow});
  engine::Tween(*Bubble).AnchoredY(kHigh, kBob).Loops(-1, engine::Loop::ThereAndBack);
  Count->SetText(engine::ToText(count - added));
  Tip->SetText("+" + engine::ToText(added));
  Tip->SetAlpha(1);
  Tip->Object().Place().SetScale(0);
  engine::Tween(*Tip).Scale(1, kPop);
  co_await engine::Seconds(kPop);
  for (int i = 0; i < std::ssize(Gems); ++i) Throw(*Gems[i], kApart * static_cast<float>(std::ssize(Gems) - 1 - i));
  co_await engine::Seconds(kFlight);
  engine::Tween(*Tip).Alpha(0, kFade);
  engine::Tween(*Count).Value(static_cast<float>(count - added), static_cast<float>(count), kCounting,
                              [text = Count](float now) { text->SetText(engine::ToText(static_cast<int>(now))); });
  co_await engine::Seconds(kCounting + kPause);
  HideBubble();
}

void PiggyBankFilling::HideBubble() const {
  engine::Tweens::Kill(*Bubble);
  Bubble->SetActive(false);
}

void PiggyBankFilling::Throw(engine::SceneObject& gem, float delay) const {
  constexpr float kAside = 3, kAbove = 20, kDrop = 5, kDropSeconds = 0.2f, kHeight = 0.3f, kJumpSeconds = 0.5f;
  const auto aside = [] { return (engine::Random::Instance().GetFloat() * 2 - 1) * kAside; };
  gem.Place().SetAnchored({aside(), kAbove + aside()});
  engine::Sequence(gem)
      .Wait(delay)
      .Call([&gem] { gem.SetActive(true); })
      .Append(engine::Tween(gem).AnchoredY(-kDrop, kDropSeconds).Relative())
      .Append(engine::Tween(gem).Jump(FlyTarget->Place().World(), kHeight, kJumpSeconds))
      .Call([&gem] { gem.SetActive(false); });
}

}  // namespace game
