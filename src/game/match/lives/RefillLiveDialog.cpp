#include "game/match/lives/RefillLiveDialog.h"

#include "engine/anim/Motions.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/HomePage.h"
#include "game/ui/flights/LandingPlace.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr int kRefillPrice = 900;

// Returns whether an ad makes levels free for a while, instead of giving a life.
bool AdGivesFreeTime() {
  return ABTestHelper::Instance().RefillLiveExp() == ABTestHelper::Exp1 && User().Model().LiveCount == 0;
}

const engine::SceneObject* CounterOf(Goal goal) {
  const LandingPlace* place = LandingPlace::Find(goal);
  return place ? &place->Object() : nullptr;
}

}  // namespace

void RefillLiveDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  data_ = data ? *data : Data();
  ShowingAnimation_ = false;
  AddEventListener(EventId::LivesChanged, engine::On<&RefillLiveDialog::OnLives>(this));
  AddEventListener(EventId::LivesCountdownChanged, engine::On<&RefillLiveDialog::OnCountdown>(this));
  CdText->SetFormat(LiveCDManager::TimeText);
  DiamondText->SetText(engine::ToText(kRefillPrice));
  ValueArea->SetActive(false);
  UpdateContent();
  Start(ShowCounters());
  Report(Step::Shown);
}

engine::Routine RefillLiveDialog::ShowCounters() {
  co_await engine::NextFrame();
  ValueArea->SetActive(!HomePage::Find());
  HomePage::HighlightLiveAndDiamondBar(SortingOrder() + 1, FormId());
}

void RefillLiveDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  if (!isShutdown) HomePage::RemoveHighlightOfLiveAndDiamondBar();
}

void RefillLiveDialog::UpdateContent() {
  constexpr int kNoneNeededText = 30090, kTooFewText = 30034, kAllText = 30033;
  constexpr float kHeight = 344, kHeightWhenFull = 324;
  if (ShowingAnimation_) return;
  const int lives = User().Model().LiveCount;
  const bool free = LiveCDManager::Instance().IsInNoConsumeStatus();
  const bool lacks = !free && lives < UserModel::MAX_LIVE_POINT, full = !free && !lacks;
  Panel->Place().SetHeight(full ? kHeightWhenFull : kHeight);
  NotFullLiveSprite->SetActive(lacks);
  FullLiveSprite->SetActive(full);
  NoConsumeSprite->SetActive(free);
  LiveText->SetText(engine::ToText(lives));
  LiveText->Object().SetActive(!free);
  CdObj->SetActive(!full);
  CdText->Follow([] { return LiveCDManager::Instance().SecondsLeft(); });
  DescText->SetText(LocalText(free ? kNoneNeededText : lacks ? kTooFewText : kAllText));
  RefillButton->SetActive(lacks);
  AdButton->SetActive(lacks);
  AdHintAdd1Life->SetActive(lacks && !AdGivesFreeTime());
  AdHint15Min->SetActive(lacks && AdGivesFreeTime());
  PlayButton->SetActive(!lacks);
}

void RefillLiveDialog::ShowNewLives() {
  if (ShowingAnimation_) return;
  UpdateContent();
  IgnoreSecondTap(*PlayButton);  // it was meant for the button that refilled the lives, or for the ad
  engine::Motions::Play(*LiveImg, "counterBump");
}

void RefillLiveDialog::OnRefillClick() {
  const UseDiamondExtParameters reason{.exParam = "RefillLiveDialog",
                                       .scene = DiamondTransferScene::RefillLiveDialog,
                                       .OpenFrom = TLog::StoreShowSourceFrom::RefillLiveDialog};
  const int missing = UserModel::MAX_LIVE_POINT - User().Model().LiveCount;
  if (ShowingAnimation_ || missing <= 0) return;
  if (User().Model().DiamondCount < kRefillPrice) return Report(Step::Refill);
  Report(Step::Refill, kRefillPrice);
  ShowingAnimation_ = true;
  User().UseDiamond(kRefillPrice, reason);
  TLog::DiamondUse("free_lives_gain", kRefillPrice);
  User().AddLive(missing);
  const auto arrived = [opening = SerialId(), self = engine::Ref(this)] {
    if (!self || self->SerialId() != opening) return;
    self->ShowingAnimation_ = false;
    self->ShowNewLives();
  };
  TrailEffectUI::ShowDiamond(CounterOf(Goal::Diamonds), DiamondIcon.Get(), true, arrived);
}

void RefillLiveDialog::OnAdClick() {
  Report(Step::Ad);
  const auto watched = [opening = SerialId(), self = engine::Ref(this)] {
    const bool isOpen = self && self->SerialId() == opening;
    if (AdGivesFreeTime()) {
      constexpr int kFreeSeconds = 900;
      constexpr float kFlightSeconds = 0.7f;
      if (isOpen) TrailEffectUI::ShowLife(self->AdButton.Get(), CounterOf(Goal::Lives), kFlightSeconds);
      LiveCDManager::Instance().StartLifeNotConsumeCountDown(kFreeSeconds);
    } else {
      User().AddLive(1);
      LiveCDManager::Instance().ResetNoFullCountDown();
    }
    if (isOpen && self->data_.playAfterWatchAd && self->TryClaim()) self->Play();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kRefillLive, .rewarded = watched});
}

void RefillLiveDialog::OnPlayClick() {
  if (!TryClaim()) return;
  Report(Step::Play);
  Play();
}

void RefillLiveDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  if (data_.CloseAction) data_.CloseAction();
  Report(Step::Close);
}

void RefillLiveDialog::Play() {
  Close();
  if (data_.PlayAction) data_.PlayAction();
}

void RefillLiveDialog::Report(Step step, int diamonds) const {
  TLog::HpShow(data_.source_type, static_cast<int>(step), diamonds);
}

}  // namespace game
