#include "game/match/prizes/HardLevelRewardDialog.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <utility>

#include "engine/anim/Tween.h"
#include "engine/base/run/Random.h"
#include "engine/base/text/Text.h"
#include "engine/ui/Group.h"
#include "game/ads/JLAdManager.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/core/LocalText.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/flights/TrailEffectUI.h"

namespace game {
namespace {

constexpr float kFadeSeconds = 0.3f;
constexpr auto kCards = "hard_level_reward", kForAd = "ad_get", kFree = "free_get";

enum class CardAction { ForAd = 1, Free, Close };
void Report(CardAction what, const char* result) {
  TLog::HardLevelReward(static_cast<int>(what), result);
}

// Returns a small, a medium and a large amount.
std::vector<int> DrawCoins() {
  constexpr int kAmounts[][3] = {{100, 120, 125}, {150, 180, 200}, {300, 400, 500}};
  std::vector<int> coins;
  for (const auto& amounts : kAmounts) {
    coins.push_back(amounts[engine::Random::Instance().Range(0, static_cast<int>(std::size(amounts)))]);
  }
  return coins;
}

// Returns a percentage that grows quickly at first and never reaches 100.
int TrustPercent(int level) {
  const double part = std::log(std::max(level, 1)) * 0.1 + 0.1115;
  return std::clamp(static_cast<int>(part * 100), 1, 99);
}

Flight GiveCoins(int coins, const char* source, const char* gainType) {
  TLog::CoinGain(source, coins, PuzzleMatchManager::LastSelectedLevel(), User().Model().ChapterID, gainType, "");
  return Grant(RewardHelper::MakeReward("2", coins));
}

void NotifyClosed(HardLevelRewardData& data, bool isShutdown) {
  const auto close = std::exchange(data, {}).closeAction;
  if (close && !isShutdown) close();
}

}  // namespace

void HardLevelRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  constexpr auto kFameText = "30047";
  const auto data = userData.Object<HardLevelRewardData>();
  data_ = data ? *data : HardLevelRewardData();
  CloseBtn->SetActive(ThreeMatch().UpdateHardLevelDataAndGet(data_.level).hasFreeGot);  // the free card comes first
  coinChoices_ = DrawCoins();
  coinNumText->SetText(engine::ToText(coinChoices_.back()));
  descText->SetText(engine::Replace(LocalText(kFameText), "{num}", engine::ToText(TrustPercent(data_.level))));
  chooseToOpenText->Object().SetActive(false);
  card1->Init(*posL);
  card2->Init(*posM);
  card3->Init(*posR);
  Start(Reveal());
}

engine::Routine HardLevelRewardDialog::Reveal() {
  constexpr float kFirstPause = 1, kFrontSeconds = 1.6f, kBackSeconds = 0.7f;
  co_await engine::Seconds(kFirstPause);
  card1->FlipToFront(coinChoices_[0]);
  card2->FlipToFront(coinChoices_[2]);
  card3->FlipToFront(coinChoices_[1]);
  co_await engine::Seconds(kFrontSeconds);
  for (HardRewardCard* card : All()) card->FlipToBack();
  co_await engine::Seconds(kBackSeconds);
  co_await ShuffleCards();
  EnableCards();
}

// Shuffles the cards in a circle, slowly at the beginning and at the end.
engine::Routine HardLevelRewardDialog::ShuffleCards() {
  constexpr float kMoveSeconds = 0.5f, kPauseSeconds = 0.1f, kMinSeconds = 0.15f, kExtraSeconds = 0.6f;
  const engine::SceneObject* places[] = {posLB.Get(), posM.Get(), posRB.Get()};
  const Cards cards = All();
  card1->MoveTo(*posLB, kMoveSeconds);
  card3->MoveTo(*posRB, kMoveSeconds);
  co_await engine::Seconds(kMoveSeconds + kPauseSeconds);
  const int moves = engine::Random::Instance().Range(14, 18);
  const float last = static_cast<float>(moves - 1);
  for (int move = 0; move < moves; ++move) {
    const float fromMiddle = static_cast<float>(move) / last - 0.5f;
    const float seconds = kExtraSeconds * fromMiddle * fromMiddle + kMinSeconds;
    for (size_t i = 0; i < cards.size(); ++i) cards[i]->MoveTo(*places[(move + 1 + i) % cards.size()], seconds);
    co_await engine::Seconds(seconds);
  }
  // The two lower cards move up again
  cards[(3 - moves % 3) % 3]->MoveTo(*posL, kMoveSeconds);
  cards[(5 - moves % 3) % 3]->MoveTo(*posR, kMoveSeconds);
  co_await engine::Seconds(kMoveSeconds + kPauseSeconds);
}

void HardLevelRewardDialog::EnableCards() {
  constexpr int kOneIsFree = 1006160, kAllForAds = 1006161;
  const bool hadFree = ThreeMatch().UpdateHardLevelDataAndGet(data_.level).hasFreeGot;
  chooseToOpenText->SetText(LocalText(hadFree ? kAllForAds : kOneIsFree));
  chooseToOpenText->Object().SetActive(true);
  chooseToOpenText->SetAlpha(0);
  engine::Tween(*chooseToOpenText).Alpha(1, kFadeSeconds);
  for (HardRewardCard* card : All()) {
    if (hadFree) card->ShowAdIcon();
    card->SetTap([this, card] { OnCardClick(*card); });
  }
}

void HardLevelRewardDialog::OnCardClick(HardRewardCard& card) {
  if (ThreeMatch().UpdateHardLevelDataAndGet(data_.level).hasFreeGot) {
    OpenForAd(card);
  } else {
    OpenFree(card);
  }
}

void HardLevelRewardDialog::OpenFree(HardRewardCard& card) {
  ThreeMatch().SetHardLevelRewardHasFreeGot();
  OpenCard(card, false);
  CloseBtn->SetActive(true);
  for (HardRewardCard* other : All()) {
    if (other != &card) other->ShowAdIcon();
  }
  Report(CardAction::Free, "success");
}

void HardLevelRewardDialog::OpenForAd(HardRewardCard& card) {
  // The ad pays even if the cards are gone by then, or this one is open
  const auto paid = [left = coinChoices_, opening = SerialId(), self = engine::Ref(this), &card] {
    Report(CardAction::ForAd, "success");
    const bool isHere = self && self->SerialId() == opening && self->Object().ActiveInTree();
    if (isHere && card.HasTap()) return self->OpenCard(card, true);
    GiveCoins(left[engine::Random::Instance().Range(0, static_cast<int>(left.size()))], kCards, kForAd);
  };
  JLAdManager::Instance().ShowRewardedAD(
      {.placement = AdsTuKey::kHardOpenChest, .rewarded = paid, .rewardedWithoutAd = paid, .failed = [](int) {
         Report(CardAction::ForAd, "fail");
       }});
}

void HardLevelRewardDialog::OpenCard(HardRewardCard& card, bool afterAd) {
  // The large amount is never on the first card
  const bool isFirst = coinChoices_.size() == All().size();
  const int index = engine::Random::Instance().Range(0, static_cast<int>(coinChoices_.size()) - isFirst);
  const int coins = coinChoices_[index];
  coinChoices_.erase(coinChoices_.begin() + index);
  card.SetTap({});
  const Flight flight = GiveCoins(coins, kCards, afterAd ? kForAd : kFree);
  card.FlipToFrontWithScale(
      coins, [&card, flight] { TrailEffectUI::FlyReward(Goal::Coins, &card.Reward(), flight, TrailEffectUI::kWon); });
  if (coinChoices_.empty()) engine::Tween(*chooseToOpenText).Alpha(0, kFadeSeconds);
}

void HardLevelRewardDialog::OnCloseClick() {
  if (!TryClaim()) return;
  Close();
  Report(CardAction::Close, "");
}

void HardLevelRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  NotifyClosed(data_, isShutdown);
}

// ---- without cards

Flight HardLevelSimpleRewardDialog::Pay(int level) {
  return GiveCoins(ThreeMatch().UpdateHardLevelDataAndGet(level).hardLevelCoinReward, "hard_level_extra", kFree);
}

void HardLevelSimpleRewardDialog::BeforeScaleAnimation(const engine::Value& userData) {
  const auto data = userData.Object<HardLevelRewardData>();
  data_ = data ? std::exchange(*data, {}) : HardLevelRewardData();  // the coins arrive even if this is cut short
  coinNum->SetText("+" + engine::ToText(ThreeMatch().UpdateHardLevelDataAndGet(data_.level).hardLevelCoinReward));
  mask->GetOrAdd<engine::Group>().SetAlpha(1);
  panel_->GetOrAdd<engine::Group>().SetAlpha(1);
}

engine::Routine HardLevelSimpleRewardDialog::Vanish() {
  TrailEffectUI::FlyReward(Goal::Coins, coinImg.Get(), std::exchange(data_.coins, {}));
  for (engine::SceneObject* part : {mask.Get(), panel_.Get()}) {
    engine::Tween(part->GetOrAdd<engine::Group>()).Alpha(0, kFadeSeconds).Ease(engine::Ease::InOutCircular);
  }
  co_await engine::Seconds(kFadeSeconds);
}

void HardLevelSimpleRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  NotifyClosed(data_, isShutdown);
}

}  // namespace game
