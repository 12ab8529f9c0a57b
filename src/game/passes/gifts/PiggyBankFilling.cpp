#include "game/passes/gifts/PiggyBankFilling.h"

#include "engine/anim/Tween.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "game/passes/gifts/PiggyBankProxy.h"
#include "game/ui/HomePage.h"
#include "game/ui/flights/EffectManager.h"
#include "game/ui/flights/LandingPlace.h"
#include "game/ui/flights/MergeItemAnimation.h"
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
  Bubble->SetActive(false);
  if (IsNew()) EffectManager::ParticlesOn(Object(), "glint").Play();
  Start(engine::Every(kInterval, [this] { Update(); }));
}

void PiggyBankFilling::Update() {
  if (!IsNew()) engine::Particles::StopBelow(Object());
  PiggyBankProxy& pig = PiggyBank();
  const int added = pig.AddedDiamond();
  if (added == 0 || pig.Model().firstReward || filling_.Running() || !CanBeSeen(*Object().Parent())) return;
  pig.SetAddedShown();
  filling_ = Start(Fill(added, pig.Model().diamondCount));
}

engine::Routine PiggyBankFilling::Fill(int added, int count) {
  constexpr float kPop = 0.3f, kCounting = 0.8f, kFade = 0.4f;
  constexpr double kFlight = 0.9, kPause = 0.6;
  Bubble->SetActive(true);
  Bubble->Place().SetScale(0);
  engine::Tween(*Bubble).Scale(1, kPop).Ease(engine::Ease::OutBack);
  Count->SetText(engine::ToText(count - added));
  Tip->SetText("+" + engine::ToText(added));
  Tip->SetAlpha(1);
  MergeItemAnimation::SplitAndFly(&Tip->Object(), PictureOf(Goal::Diamonds), Object().Parent(), {.sum = added});
  co_await engine::Seconds(kFlight);
  engine::Tween(*Tip).Alpha(0, kFade);
  engine::Tween(*Count).Value(static_cast<float>(count - added), static_cast<float>(count), kCounting,
                              [text = Count](float now) { text->SetText(engine::ToText(static_cast<int>(now))); });
  co_await engine::Seconds(kCounting + kPause);
  Bubble->SetActive(false);
}

}  // namespace game
