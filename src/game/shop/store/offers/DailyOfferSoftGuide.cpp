#include "game/shop/store/offers/DailyOfferSoftGuide.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/ui/Screen.h"
#include "game/player/lessons/GuideFlags.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr auto kGuide = "DailyOfferSoftGuide";

bool NeedsGuide() {
  constexpr int kFirstLevel = 20;
  const SavedValues& counts = ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
  return !GuideFlags::CheckIfGuideFinished(kGuide) && User().MergeLevel() >= kFirstLevel &&
         counts.GetInt(SavedValues::Keys::DailyOfferRefreshByHand).value_or(0) < 1;
}

}  // namespace

void DailyOfferSoftGuide::OnFrame(float) {
  if (RootNode->Active() && engine::Input::Instance().Down()) tapped_ = true;
}

void DailyOfferSoftGuide::ShowSoftGuide() {
  showing_.Stop();
  loop_.Stop();
  RootNode->SetActive(false);
  if (NeedsGuide() && Object().ActiveInTree()) showing_ = Start(WaitAndShow());
}

// Whether the hand is on the screen. The offers above it may push it below the lower edge.
bool DailyOfferSoftGuide::IsInSight() const {
  return Object().Place().WorldCorners().front().y >= engine::screen::ToWorld({}).y;
}

engine::Routine DailyOfferSoftGuide::WaitAndShow() {
  constexpr float kDelay = 5, kMinSeconds = 2;
  co_await engine::Seconds(kDelay);
  co_await engine::Until([this] { return IsInSight(); });
  tapped_ = false;
  RootNode->SetActive(true);
  GuideFlags::SetGuideIsFinished(kGuide);
  loop_ = Start(HandLoop());
  co_await engine::Seconds(kMinSeconds);
  co_await engine::Until([this] { return tapped_; });
  RootNode->SetActive(false);
  loop_.Stop();
}

engine::Routine DailyOfferSoftGuide::HandLoop() {
  constexpr float kStep = 0.5f, kSpread = 1.2f;
  constexpr engine::Vec2 kRaised{45, -45}, kDown{20, -20};
  engine::SceneObject& hand = GuideHand->Object();
  const auto move = [&hand](engine::Vec2 to) {
    engine::Tweens::Kill(hand);
    engine::Tween(hand).Anchored(to, kStep);
  };
  ClickEffect->SetActive(false);
  move(kRaised);
  co_await engine::Seconds(kStep);
  while (true) {
    ClickEffect->SetActive(true);
    ClickEffect->Place().SetScale(1);
    engine::Tween(*ClickEffect).Scale(kSpread, kStep);
    move(kRaised + kDown);
    co_await engine::Seconds(kStep);
    ClickEffect->SetActive(false);
    move(kRaised);
    co_await engine::Seconds(kStep);
  }
}

}  // namespace game
