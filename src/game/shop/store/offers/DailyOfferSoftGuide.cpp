#include "game/shop/store/offers/DailyOfferSoftGuide.h"

#include "engine/anim/Tween.h"
#include "engine/anim/Tweens.h"
#include "engine/input/Input.h"
#include "engine/store/Preferences.h"
#include "game/player/profile/StatusProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {
namespace {

constexpr auto kFinished = "merge_guide_finished_DailyOfferSoftGuide";

bool NeedsGuide() {
  constexpr int kFirstLevel = 20;
  const SavedValues& counts = ProxyManager::Get<StatusProxy>()->Model().CommonKeyValueSave;
  return engine::Preferences::Instance().GetInt(kFinished) == 0 &&
         ProxyManager::Get<UserProxy>()->MergeLevel() >= kFirstLevel &&
         counts.GetInt(SavedValues::Keys::DailyOfferRefreshByHand).value_or(0) < 1;
}

}  // namespace

void DailyOfferSoftGuide::OnFrame(float seconds) {
  if (pendingShow_.Running() || RootNode->Active()) elapsedSeconds_ += seconds;
  if (RootNode->Active() && engine::Input::Instance().Down()) HideSoftGuide();
}

void DailyOfferSoftGuide::ShowSoftGuide() {
  for (engine::RoutineHandle* running : {&pendingShow_, &hiding_, &loop_}) running->Stop();
  RootNode->SetActive(false);
  if (NeedsGuide() && Object().ActiveInTree()) pendingShow_ = Start(WaitAndShow());
}

engine::Routine DailyOfferSoftGuide::WaitAndShow() {
  constexpr float kSeconds = 5;
  elapsedSeconds_ = 0;
  co_await engine::Until([this] { return elapsedSeconds_ >= kSeconds; });
  RootNode->SetActive(true);
  engine::Preferences::Instance().SetInt(kFinished, 1);
  loop_ = Start(HandLoop());
}

void DailyOfferSoftGuide::HideSoftGuide() {
  if (pendingShow_.Running() || !Object().ActiveInTree()) return;
  hiding_.Stop();
  hiding_ = Start(WaitAndHide());
}

engine::Routine DailyOfferSoftGuide::WaitAndHide() {
  constexpr float kSeconds = 7;
  co_await engine::Until([this] { return elapsedSeconds_ >= kSeconds || !RootNode->Active(); });
  RootNode->SetActive(false);
  loop_.Stop();
}

engine::Routine DailyOfferSoftGuide::HandLoop() {
  constexpr float kStep = 0.5f, kSpread = 1.2f;
  constexpr engine::Vec2 kRest{45, -45}, kTap{20, -20};
  engine::SceneObject& hand = GuideHand->Object();
  const auto move = [&hand](engine::Vec2 to) {
    engine::Tweens::Kill(hand);
    engine::Tween(hand).Anchored(to, kStep);
  };
  ClickEffect->SetActive(false);
  move(kRest);
  co_await engine::Seconds(kStep);
  while (true) {
    ClickEffect->SetActive(true);
    ClickEffect->Place().SetScale(1);
    engine::Tween(*ClickEffect).Scale(kSpread, kStep);
    move(kRest + kTap);
    co_await engine::Seconds(kStep);
    ClickEffect->SetActive(false);
    move(kRest);
    co_await engine::Seconds(kStep);
  }
}

}  // namespace game
