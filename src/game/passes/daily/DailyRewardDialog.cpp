#include "game/passes/daily/DailyRewardDialog.h"

#include <iterator>
#include <utility>

#include "engine/base/run/Random.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/HomeEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/records/Facts.h"
#include "game/match/boosters/BoosterPictures.h"
#include "game/passes/daily/DailyRewardHelper.h"
#include "game/passes/daily/SignInHelper.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/ItemManager.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/Closing.h"
#include "game/ui/FormQueue.h"
#include "game/ui/HomePage.h"
#include "game/ui/UIFormType.h"
#include "game/ui/flights/EffectMoveManager.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

int RandomBooster() {
  constexpr int kBoosters[] = {1, 3, 0, 2};
  return kBoosters[engine::Random::Instance().Range(0, static_cast<int>(std::size(kBoosters)))];
}

void GiveBooster(int booster, const std::string& source) {
  constexpr int kFirstId = 4;
  ItemManager::GetReward({kFirstId + booster, 1}, source);
}

// Pays in gems while the home page is open.
void GiveMoney(DailyReward& reward) {
  constexpr auto kSource = "daily_reward_ad";
  const int level = Facts::Instance().Number("match_level"), chapter = User().Model().ChapterID;
  const bool isAtHome = HomePage::Find() != nullptr;
  reward.money = isAtHome ? Goal::Diamonds : Goal::Coins;
  if (isAtHome) {
    TLog::DiamondGain(kSource, reward.coins, level, chapter);
  } else {
    TLog::CoinGain(kSource, reward.coins, level, chapter, "ad_get", "");
  }
  reward.flight = Grant(RewardHelper::MakeReward(isAtHome ? "3" : "2", reward.coins,
                                                 {.CoinTransferScene = CoinTransferScene::Other,
                                                  .DiamondTransferScene = DiamondTransferScene::DailyRewardGotDialog,
                                                  .exParam = "daily reward ad"}));
}

void Finish(const std::function<void()>& closeAction) {
  if (closeAction) closeAction();
}

}  // namespace

DailyReward DailyReward::Draw(std::function<void()> closeAction) {
  constexpr int kMin = 20, kMax = 30;
  DailyReward reward{engine::Random::Instance().Range(kMin, kMax + 1), RandomBooster(), RandomBooster(),
                     std::move(closeAction)};
  while (reward.booster2 == reward.booster1) reward.booster2 = RandomBooster();
  return reward;
}

void DailyRewardView::Show(const DailyReward& reward) {
  CoinText->SetText("x" + engine::ToText(reward.coins));
  BoosterIcon1->SetPicture(BoosterPicture(static_cast<CandyBoosterType>(reward.booster1)));
  BoosterIcon2->SetPicture(BoosterPicture(static_cast<CandyBoosterType>(reward.booster2)));
}

void DailyRewardView::FlyReward(const DailyReward& reward) const {
  constexpr float kSeconds = 0.8f;
  TrailEffectUI::FlyReward(reward.money, CoinIcon.Get(), reward.flight, TrailEffectUI::kWon);
  for (const auto& icon : {BoosterIcon1, BoosterIcon2}) {
    EffectMoveManager::ShowBoosterAnim(&icon->Object(), kSeconds, icon->Sprite());
  }
}

// ---- the offer

void DailyRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto reward = userData.Object<DailyReward>();
  reward_ = reward ? *reward : DailyReward::Draw({});
  Show(reward_);
  DailyRewardHelper::AddShowTimeCount();
  SignInHelper::RecordShowSignInAndDialyRewardTimeStamp();
  TLog::DailyReward("show", "");
}

void DailyRewardDialog::OnTapToGet() {
  const auto give = [reward = reward_, close = Closing(*this)] {
    DailyRewardGotDialog::Give(reward);
    close();
  };
  const auto watched = [give] {
    give();
    TLog::DailyReward("click", "watch ad");
  };
  JLAdManager::Instance().ShowRewardedAD(
      {.placement = AdsTuKey::kDailyReward, .rewarded = watched, .rewardedWithoutAd = give});
}

void DailyRewardDialog::OnTapToClose() {
  if (!TryClaim()) return;
  Close();
  TLog::DailyReward("click", "close");
  Finish(reward_.closeAction);
}

// ---- the reward

void DailyRewardGotDialog::Give(DailyReward reward) {
  constexpr auto kSource = "daily_reward";
  GiveBooster(reward.booster1, kSource);
  GiveBooster(reward.booster2, kSource);
  GiveMoney(reward);
  FormQueue::Instance().OpenInTurn(UIFormType::DailyRewardGotDialog, std::make_shared<DailyReward>(std::move(reward)),
                                   true);
}

engine::Value DailyRewardGotDialog::Sample() {
  return std::make_shared<DailyReward>(DailyReward::Draw({}));
}

void DailyRewardGotDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr float kLiftDelay = 0.3f;
  reward_ = userData.Object<DailyReward>();
  if (!reward_) return UGuiForm::Close();
  Show(*reward_);
  DelayAction(kLiftDelay,
              [this] { HomePage::HighlightTopBarItem(SortingOrder() + 1, TopBarItem::Diamonds, FormId()); });
}

void DailyRewardGotDialog::TapToGet() {
  constexpr float kFlight = 0.4f;
  if (!TryClaim()) return;
  FlyReward(*reward_);
  if (reward_->money == Goal::Coins) return Close();  // without the home page nothing flies
  DelayAction(kFlight, [this] { Close(); });
}

void DailyRewardGotDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  DailyRewardView::OnClose(isShutdown, userData);
  if (!isShutdown) HomePage::RemoveHighlightTopBarItem(TopBarItem::Diamonds);
  const auto reward = std::exchange(reward_, nullptr);
  if (!reward) return;
  reward->flight = {};
  if (!isShutdown) Finish(reward->closeAction);
}

// ---- the gift of the day

void DailyVipRewardDialog::OnTapToGet() {
  constexpr int kGems = 200, kFreeLives = 101, kHalfAnHour = 1800;
  constexpr auto kSource = "daily_vip";
  if (!TryClaim()) return;
  GiveBooster(RandomBooster(), kSource);
  ItemManager::GetReward({kFreeLives, kHalfAnHour}, kSource);
  const Flight gems = Grant(RewardHelper::MakeReward(
      "3", kGems, {.DiamondTransferScene = DiamondTransferScene::DailyVipRewardDialog, .exParam = "dialy vip reward"}));
  TrailEffectUI::FlyReward(Goal::Diamonds, Item1.Get(), gems);
  Close();
}

}  // namespace game
