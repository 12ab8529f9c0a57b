#include "game/match/lives/RefillLiveDialog.h"

#include "engine/anim/Motions.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/LocalText.h"
#include "game/match/lives/LiveCDManager.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/flights/TrailEffectUI.h"
#include "game/ui/widgets/SecondTap.h"

namespace game {
namespace {

constexpr int kRefillPrice = 900;

// Gives a life for an ad that was watched, and restarts the countdown to the next one.
void GiveLife() {
  User().AddLive(1);
  LiveCDManager::Instance().ResetNoFullCountDown();
}

}  // namespace

void RefillLiveDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<Data>();
  data_ = data ? *data : Data();
  AddEventListener(EventId::LivesChanged, engine::On<&RefillLiveDialog::OnLives>(this));
  AddEventListener(EventId::LivesCountdownChanged, engine::On<&RefillLiveDialog::OnCountdown>(this));
  cdText->SetFormat(LiveCDManager::TimeText);
  DiamondText->SetText(engine::ToText(kRefillPrice));
  UpdateContent();
  Report(Step::Shown);
}

void RefillLiveDialog::UpdateContent() {
  constexpr int kNoneNeededText = 30090, kTooFewText = 30034, kAllText = 30033;
  constexpr float kScaleAlone = 1.3f;  // larger if no countdown is shown below it
  const int lives = User().Model().LiveCount;
  const bool free = LiveCDManager::Instance().IsInNoConsumeStatus();
  const bool lacks = !free && lives < UserModel::MAX_LIVE_POINT, full = !free && !lacks;
  NotFullLiveSprite->SetActive(lacks);
  FullLiveSprite->SetActive(full);
  FullCrown->SetActive(full);
  NoConsumeSprite->SetActive(free);
  Endless->SetActive(free);
  liveText->SetText(engine::ToText(lives));
  liveText->Object().SetActive(!free);
  cdObj->SetActive(!full);
  Heart->Place().SetScale(full ? kScaleAlone : 1);
  cdText->Follow([] { return LiveCDManager::Instance().SecondsLeft(); });
  descText->SetText(LocalText(free ? kNoneNeededText : lacks ? kTooFewText : kAllText));
  // The player wanted to play without a life. If one was refilled meanwhile, an ad would only delay them
  const bool mayPlayNow = lacks && lives > 0 && data_.playAfterWatchAd;
  refillButton->SetActive(lacks);
  for (const auto& part : {adButton, adHintAdd1Life}) part->SetActive(lacks && !mayPlayNow);
  playNowButton->SetActive(mayPlayNow);
  playButton->SetActive(!lacks);
}

void RefillLiveDialog::OnLives(engine::Args&) {
  UpdateContent();
  // A second tap was meant for the button that refilled the lives, or for the ad
  for (const auto& button : {playButton, playNowButton}) IgnoreSecondTap(*button);
  engine::Motions::Play(*liveImg, "counterBump");
}

void RefillLiveDialog::OnRefillClick() {
  const UseDiamondExtParameters reason{.exParam = "RefillLiveDialog",
                                       .scene = DiamondTransferScene::RefillLiveDialog,
                                       .OpenFrom = TLog::StoreShowSourceFrom::RefillLiveDialog};
  const int missing = UserModel::MAX_LIVE_POINT - User().Model().LiveCount;
  if (missing <= 0) return;
  if (!User().UseDiamond(kRefillPrice, reason)) return Report(Step::Refill);
  Report(Step::Refill, kRefillPrice);
  TLog::DiamondUse("free_lives_gain", kRefillPrice);
  TrailEffectUI::ShowDiamond(&DiamondCurrentCell_->Object(), liveImg.Get(), true);
  User().AddLive(missing);
}

void RefillLiveDialog::OnAdClick() {
  Report(Step::Ad);
  JLAdManager::Instance().ShowRewardedAD(AdsTuKey::kRefillLive, [opening = SerialId(), self = engine::Ref(this)] {
    GiveLife();
    if (self && self->SerialId() == opening && self->data_.playAfterWatchAd && self->TryClaim()) self->Play();
  });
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
