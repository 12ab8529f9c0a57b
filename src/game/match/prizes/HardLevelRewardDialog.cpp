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
#include "game/analytics/events/StoreEvents.h"
#include "game/analytics/events/WalletEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/LocalText.h"
#include "game/match/boosters/BoosterHelper.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchProxy.h"
#include "game/player/profile/DiamondScenes.h"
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

using CardType = HardRewardCard::Type;

// Returns whether all cards have coins. Otherwise there are coins, gems and a booster.
bool IsLuckyChest() {
  return ABTestHelper::Instance().IsLuckyChestRewardExp();
}

CardType AnyBoosterCard() {
  const int first = static_cast<int>(CardType::RoundBomb), last = static_cast<int>(CardType::MagicWand);
  return static_cast<CardType>(engine::Random::Instance().Range(first, last + 1));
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
  const HardLevelReward reward = ThreeMatch().UpdateHardLevelDataAndGet(data_.level);
  if (IsLuckyChest()) {
    choices_.clear();
    for (const int coins : DrawCoins()) choices_.push_back({CardType::Coin, coins});
  } else {
    choices_ = {{CardType::Coin, reward.hardLevelCoinReward},
                {AnyBoosterCard(), 1},
                {CardType::Diamond, reward.hardLevelDiamondReward}};
  }
  coinNumText->SetText(engine::ToText(IsLuckyChest() ? choices_.back().num : reward.hardLevelCoinReward));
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
  card1->FlipToFront(choices_[0].type, choices_[0].num);
  card2->FlipToFront(choices_[2].type, choices_[2].num);
  card3->FlipToFront(choices_[1].type, choices_[1].num);
  co_await engine::Seconds(kFrontSeconds);
  for (HardRewardCard* card : All()) card->FlipToBack(false);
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
    if (hadFree) card->ShowAdIcon(true);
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
  for (HardRewardCard* other : All()) {
    if (other != &card) other->ShowAdIcon(true);
  }
  Report(CardAction::Free, "success");
}

void HardLevelRewardDialog::OpenForAd(HardRewardCard& card) {
  // The ad pays even if the cards are gone by then, or this one is open
  const auto paid = [left = choices_, opening = SerialId(), self = engine::Ref(this), &card] {
    Report(CardAction::ForAd, "success");
    const bool isHere = self && self->SerialId() == opening && self->Object().ActiveInTree();
    if (isHere && card.HasTap()) return self->OpenCard(card, true);
    Give(left[engine::Random::Instance().Range(0, static_cast<int>(left.size()))], true);
  };
  JLAdManager::Instance().ShowRewardedAD({.placement = AdsTuKey::kHardOpenChest, .rewarded = paid, .failed = [](int) {
                                            Report(CardAction::ForAd, "fail");
                                          }});
}

int HardLevelRewardDialog::Draw() const {
  constexpr float kCoinsBelow = 0.025f, kBoosterBelow = 0.975f;
  const int count = static_cast<int>(choices_.size());
  const bool isFirst = choices_.size() == All().size();
  if (!isFirst) return engine::Random::Instance().Range(0, count);
  if (IsLuckyChest()) return engine::Random::Instance().Range(0, count - 1);  // never the large amount
  const float drawn = engine::Random::Instance().GetFloat();
  return drawn < kCoinsBelow ? 0 : drawn < kBoosterBelow ? 1 : 2;
}

void HardLevelRewardDialog::OpenCard(HardRewardCard& card, bool afterAd) {
  const int index = Draw();
  const Prize prize = choices_[index];
  choices_.erase(choices_.begin() + index);
  card.SetTap({});
  const Flight flight = Give(prize, afterAd);
  card.FlipToFrontWithScale(prize.type, prize.num, [&card, flight, type = prize.type] {
    if (type == CardType::Coin) TrailEffectUI::FlyReward(Goal::Coins, &card.Reward(), flight, TrailEffectUI::kWon);
    if (type == CardType::Diamond) {
      TrailEffectUI::FlyReward(Goal::Diamonds, &card.Reward(), flight, TrailEffectUI::kWonSilently);
    }
  });
  if (choices_.empty()) engine::Tween(*chooseToOpenText).Alpha(0, kFadeSeconds);
}

Flight HardLevelRewardDialog::Give(const Prize& prize, bool afterAd) {
  if (prize.num == 0) return {};
  if (prize.type == CardType::Coin) return GiveCoins(prize.num, kCards, afterAd ? kForAd : kFree);
  if (prize.type != CardType::Diamond) {
    BoosterHelper::AddAmount(HardRewardCard::BoosterOf(prize.type), 1, kCards);
    return {};
  }
  TLog::DiamondGain(kCards, prize.num, PuzzleMatchManager::LastSelectedLevel(), User().Model().ChapterID);
  User().AddDiamond(prize.num, {.exParam = "hard level reward",
                                .notify = false,
                                .scene = DiamondTransferScene::HardLevelRewardDialog,
                                .OpenFrom = TLog::StoreShowSourceFrom::HardLevelRewardDialog});
  return {Counter::Diamonds, prize.num};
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
  constexpr float kMaskAlpha = 250 / 255.0f;
  const auto data = userData.Object<HardLevelRewardData>();
  data_ = data ? std::exchange(*data, {}) : HardLevelRewardData();  // the coins arrive even if this is cut short
  const std::string coins = engine::ToText(ThreeMatch().UpdateHardLevelDataAndGet(data_.level).hardLevelCoinReward);
  CoinNumHint->SetText(coins);
  CoinNum->SetText("+" + coins);
  Mask_->GetOrAdd<engine::Group>().SetAlpha(kMaskAlpha);
  Panel_->GetOrAdd<engine::Group>().SetAlpha(1);
}

engine::Routine HardLevelSimpleRewardDialog::Vanish() {
  TrailEffectUI::FlyReward(Goal::Coins, CoinImg.Get(), std::exchange(data_.coins, {}));
  for (engine::SceneObject* part : {Mask_.Get(), Panel_.Get()}) {
    engine::Tween(part->GetOrAdd<engine::Group>()).Alpha(0, kFadeSeconds).Ease(engine::Ease::InOutCircular);
  }
  co_await engine::Seconds(kFadeSeconds);
}

void HardLevelSimpleRewardDialog::OnClose(bool isShutdown, const engine::Value& userData) {
  BaseDialog::OnClose(isShutdown, userData);
  NotifyClosed(data_, isShutdown);
}

}  // namespace game
