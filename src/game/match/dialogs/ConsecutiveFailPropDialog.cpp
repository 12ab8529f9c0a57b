#include "game/match/dialogs/ConsecutiveFailPropDialog.h"

#include <vector>

#include "engine/anim/Tween.h"
#include "engine/base/run/Random.h"
#include "game/ads/JLAdManager.h"
#include "game/ads/ShowWhileAdLoaded.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr int kBoostersPrice = 900;

enum class Clicked { Ad = 1, NoAd, Close, Diamonds, TooFewDiamonds };

void Report(Clicked what, int diamonds = 0) {
  TLog::InitialGiftPopup("click", engine::ToText(static_cast<int>(what)), diamonds);
}

// Returns one of the first `kinds` boosters of the offer.
CandyBoosterType AnyBooster(int kinds) {
  using enum CandyBoosterType;
  constexpr CandyBoosterType kBoosters[] = {BoardRoundBomb, BoardHorizontalBomb, BoardVerticalBomb, BoardColorBomb};
  return kBoosters[engine::Random::Instance().Range(0, kinds)];
}

// Some groups of players always get a round one.
std::vector<CandyBoosterType> DrawBoosters(int group) {
  constexpr int kAll = 4, kWithoutColour = 3;
  const bool isSure = group == ABTestHelper::Exp2 || group == ABTestHelper::Exp3;
  if (isSure) return {CandyBoosterType::BoardRoundBomb, AnyBooster(kWithoutColour)};
  return {AnyBooster(kAll), AnyBooster(kAll)};
}

}  // namespace

void ConsecutiveFailPropDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr float kLarge = 1.07f, kSeconds = 0.6f;
  constexpr int kFiveMoves = 300910, kThreeMoves = 300911;
  const auto data = userData.Object<ConsecutiveFailPropDialogData>();
  data_ = data ? *data : ConsecutiveFailPropDialogData();
  hasBuy_ = false;
  const int group = ABTestHelper::Instance().HardRewardExp();
  const bool isShort = group == ABTestHelper::Exp3;
  MovesTxt->SetText(isShort ? "3" : "5");
  MovesTxt2->SetText(LocalText(isShort ? kThreeMoves : kFiveMoves));
  data_.SpawnBoosterList = DrawBoosters(group);
  ImgL->SetPicture(BoosterPicture(data_.SpawnBoosterList[0]));
  ImgR->SetPicture(BoosterPicture(data_.SpawnBoosterList[1]));
  Diamondtext->SetText(engine::ToText(kBoostersPrice));
  Start(ShowWhileAdLoaded(*AdButton, {NoAdMask.Get(), NoAdText.Get()}));
  StepTrsf->Place().SetScale(1);
  engine::Tween(*StepTrsf).Scale(kLarge, kSeconds).Ease(engine::Ease::Linear).Loops(-1, engine::Loop::ThereAndBack);
  TLog::InitialGiftPopup("show", "", 0);
}

void ConsecutiveFailPropDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Report(Clicked::Close);
  Close();
}

void ConsecutiveFailPropDialog::OnAd() {
  if (hasBuy_) return;
  const auto paid = [data = data_, opening = SerialId(), self = engine::Ref(this)](Clicked how) {
    Report(how);
    if (data.ConfirmBlock) data.ConfirmBlock(data);
    if (self && self->SerialId() == opening && self->TryClaim()) self->Close();
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kBoosterGift,
                                          .rewarded = [paid] { paid(Clicked::Ad); },
                                          .rewardedWithoutAd = [paid] { paid(Clicked::NoAd); },
                                          .failed = [](int) { Report(Clicked::NoAd); }});
}

void ConsecutiveFailPropDialog::OnDiamond() {
  const UseDiamondExtParameters reason{.exParam = "ConsecutiveFailPropDialog",
                                       .scene = DiamondTransferScene::ConsecutiveFailPropDialog,
                                       .OpenFrom = TLog::StoreShowSourceFrom::ConsecutiveFailPropDialog};
  if (hasBuy_) return;
  if (User().Model().DiamondCount < kBoostersPrice) return Report(Clicked::TooFewDiamonds, kBoostersPrice);
  if (!TryClaim()) return;
  hasBuy_ = true;
  Report(Clicked::Diamonds, kBoostersPrice);
  User().UseDiamond(kBoostersPrice, reason);
  if (data_.ConfirmBlock) data_.ConfirmBlock(data_);
  const auto arrived = [opening = SerialId(), self = engine::Ref(this)] {
    if (self && self->SerialId() == opening) self->Close();
  };
  TrailEffectUI::ShowDiamond(&DiamondCounter->Object(), DiamondIcon.Get(), true, arrived, false);
}

}  // namespace game
