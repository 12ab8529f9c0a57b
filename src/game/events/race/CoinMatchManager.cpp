#include "game/events/race/CoinMatchManager.h"

#include <algorithm>

#include "engine/base/run/Random.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/core/TesterLog.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/data/rows/EventRows.h"
#include "game/events/state/Prizes.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/lessons/Teaching.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"

namespace game {
namespace {

sys_seconds Now() {
  return TimeUtils::GetTimeStampSeconds();
}

sys_seconds EndOfFirstPhase() {
  return CoinMatch().Model().OpenTime + std::chrono::seconds(DRCommonConfigHelper::CoinRaceFirstPhase());
}

const DRMergeCoinAI* RowOf(const CoinMatchCharacter& rival) {
  return Rivals::GetAiConfigData(rival.Index, CoinMatch().Model().CurrentRound);
}

// Some rivals would have reached the target while the game was closed. Returns how far from it such a rival stops:
// three racers may get there, the others fall short.
int NearTarget(int arrived) {
  constexpr int kPlaces = 3;
  engine::Random& random = engine::Random::Instance();
  return arrived <= kPlaces ? random.Range(0, 5) : -random.Range(1, 10);
}

}  // namespace

void CoinMatchManager::OnCreated() {
  EventManager::Instance().AddEventListener(EventId::CoinsAdded, engine::On<&CoinMatchManager::OnCoinsAdded>(this));
}

void CoinMatchManager::OnDestroyed() {
  EventManager::Instance().RemoveEventListener(EventId::CoinsAdded, engine::On<&CoinMatchManager::OnCoinsAdded>(this));
}

void CoinMatchManager::Init() {
  hasEnteredMerge_ = false;
  nextGains_.clear();
}

void CoinMatchManager::CatchUp() {
  if (!nextGains_.empty() || !CoinMatch().Model().CurrentRoundIsOpen) return;
  EarnWhileAway();
  AllAiFirstDataRefresh();
  Rank();
}

void CoinMatchManager::EnterMerge() {
  if (hasEnteredMerge_ || !CoinMatch().IsRunning() || Teaching::Instance().IsInGuide()) return;
  hasEnteredMerge_ = true;
  if (CoinMatch().Model().IsHasReward) UIExtension::OpenUIForm(UIFormType::CoinMatchDialog, {}, true);
}

// ---- the tables

int CoinMatchManager::RivalCount() {
  return static_cast<int>(All<DRMergeCoinAI>().size());
}

int CoinMatchManager::Round() {
  return std::max(CoinMatch().Model().CurrentRound, 1);
}

int CoinMatchManager::GetTargetConfigData(int round) {
  constexpr int kUsualTarget = 2000;
  const auto* row = FindRow<DRMergeCoinExp>([=](const DRMergeCoinExp& one) { return one.Round == round; });
  return row ? row->Exp : kUsualTarget;
}

RewardList CoinMatchManager::GetRewardExcelData(int round, int rank) {
  constexpr int kLastRewarded = 4;
  const auto* row = FindRow<DRMergeCoinExp>(
      [=](const DRMergeCoinExp& one) { return one.Round == round && one.Level == std::min(rank, kLastRewarded); });
  if (!row) return {};
  Reward reasons;
  reasons.SourceSceneType = PowerSceneType::CoinMatch;
  reasons.CoinTransferScene = CoinTransferScene::CoinMatch;
  reasons.DiamondTransferScene = DiamondTransferScene::CoinMatch;
  reasons.PropsSource = static_cast<int>(MergeItemSource::CoinMatch);
  reasons.ItemGetType = TDGetSourceKey::Activity;
  RewardList prize;
  for (const auto& [id, count] : PrizeIn(*row)) {
    prize.push_back(RewardHelper::MakeReward(id, count, reasons));
    if (prize.back().RewardType == RewardType::Props) prize.back().exParam = "CoinMatch";
  }
  return prize;
}

bool CoinMatchManager::CheckIsLastRound() {
  const auto& rows = All<DRMergeCoinExp>();
  const auto isLater = [round = Round()](const DRMergeCoinExp* row) { return row->Round > round; };
  return std::none_of(rows.begin(), rows.end(), isLater);
}

void CoinMatchManager::OpenNextRound(bool withTips) {
  const CoinMatchModel& race = CoinMatch().Model();
  if (!CoinMatch().CanShowOrder() || race.CurrentRoundIsOpen || race.IsHasReward) return;
  CoinMatch().OpenCurrentRound();
  AllAiFirstDataRefresh();
  Rank();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRoundStarted, {withTips});
}

// ---- coins

void CoinMatchManager::OnCoinsAdded(engine::Args& args) {
  PlayerGains(args.Get<int>(0).value_or(0));
}

void CoinMatchManager::PlayerGains(int coins) {
  CoinMatchProxy& race = CoinMatch();
  if (!race.CanShowOrder() || !race.Model().CurrentRoundIsOpen) return;
  for (CoinMatchCharacter& racer : race.Model().AllCharactersData) {
    int& counts = racer.IsPlayer ? racer.Coin : racer.PlayerAddCoin;
    counts = std::max(counts + coins, 0);
  }
  Rank();
  if (nextGains_.empty() || Now() > EndOfFirstPhase()) return;
  for (CoinMatchCharacter& racer : race.Model().AllCharactersData) {
    if (!racer.IsPlayer) RivalGains(racer, coins);
  }
}

void CoinMatchManager::RivalGains(CoinMatchCharacter& rival, int playersCoins) {
  const Rivals::CoinMatchAiCoinData& gain = nextGains_[rival.Index];
  if (!CoinMatch().Model().CurrentRoundIsOpen || rival.Index > AiNum || gain.seconds <= 0) return;
  const int coins = gain.ResponseTo(playersCoins);
  TesterLog("[CoinMatch] shop {0} earns {1} coins", rival.Index, coins);
  rival.Coin += coins;
  rival.CoinChanceTime = Now();
  rival.PlayerAddCoin = 0;
  RestartWait(rival);
  Rank();
}

void CoinMatchManager::RestartWait(const CoinMatchCharacter& rival) {
  const DRMergeCoinAI* row = RowOf(rival);
  nextGains_[rival.Index] = row ? Rivals::NextGain(*row, Now() <= EndOfFirstPhase()) : Rivals::CoinMatchAiCoinData();
}

void CoinMatchManager::AllAiFirstDataRefresh() {
  const std::vector<CoinMatchCharacter>& racers = CoinMatch().Model().AllCharactersData;
  nextGains_.assign(racers.size(), {});
  for (const CoinMatchCharacter& racer : racers) {
    if (!racer.IsPlayer) RestartWait(racer);
  }
}

void CoinMatchManager::OnFrame(float seconds) {
  if (nextGains_.empty() || !CoinMatch().Model().CurrentRoundIsOpen) return;
  const int playersCoins = CoinMatch().GetPlayer().Coin;
  for (CoinMatchCharacter& rival : CoinMatch().Model().AllCharactersData) {
    if (rival.IsPlayer || rival.RoundFinalRank > 0 || nextGains_[rival.Index].seconds <= 0) continue;
    Rivals::CoinMatchAiCoinData& next = nextGains_[rival.Index];
    next.waited += seconds * static_cast<float>(AiSpeed);
    if (next.waited < static_cast<float>(next.seconds)) continue;
    const bool earns = Now() <= EndOfFirstPhase() || Rivals::Competes(*RowOf(rival), rival.Coin, playersCoins);
    if (earns) {
      RivalGains(rival, rival.PlayerAddCoin);
    } else {
      RestartWait(rival);
    }
  }
}

void CoinMatchManager::EarnWhileAway() {
  CoinMatchModel& race = CoinMatch().Model();
  const int target = GetTargetConfigData(Round());
  int arrived = race.RoundFinish;
  for (CoinMatchCharacter& rival : race.AllCharactersData) {
    const DRMergeCoinAI* row = rival.IsPlayer || rival.RoundFinalRank > 0 ? nullptr : RowOf(rival);
    if (!row) continue;
    sys_seconds& last = rival.CoinChanceTime;
    if (last == TimeUtils::kNever) last = race.OpenTime;
    const int64_t away = TimeUtils::TimePassed(last);
    const int64_t early = std::clamp<int64_t>((EndOfFirstPhase() - last).count(), 0, away);
    for (const bool isFirstPhase : {true, false}) {
      int gain = Rivals::EarnedIn(*row, isFirstPhase, isFirstPhase ? early : away - early);
      if (!isFirstPhase && !Rivals::Competes(*row, rival.Coin, CoinMatch().GetPlayer().Coin)) gain = 0;
      if (gain == 0 || rival.Coin >= target) continue;
      if (rival.Coin + gain >= target) gain = target - rival.Coin + NearTarget(++arrived);
      TesterLog("[CoinMatch] shop {0} has earned {1} coins meanwhile", rival.Index, gain);
      rival.Coin += gain;
    }
    last = Now();
  }
  CoinMatch().Save();
}

// ---- who is where

void CoinMatchManager::Rank() {
  CoinMatchModel& race = CoinMatch().Model();
  std::vector<CoinMatchCharacter*> running;
  for (CoinMatchCharacter& racer : race.AllCharactersData) {
    if (racer.RoundFinalRank == 0) running.push_back(&racer);
  }
  std::stable_sort(running.begin(), running.end(), [](const auto* a, const auto* b) { return a->Coin > b->Coin; });
  int place = race.RoundFinish;
  for (CoinMatchCharacter* racer : running) racer->RoundCurrentRank = ++place;
  for (CoinMatchCharacter* racer : running) CheckTarget(*racer);
  CoinMatch().Save();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRanked);
}

void CoinMatchManager::CheckTarget(CoinMatchCharacter& racer) {
  const int step = std::max(GetTargetConfigData(Round()) / kSteps, 1);
  racer.Point = std::min(racer.Coin / step, kSteps);
  CoinMatchProxy& race = CoinMatch();
  if (racer.Point < kSteps || !race.Model().CurrentRoundIsOpen) return;
  race.FinishRoundTarget(racer);
  if (race.Model().CurrentRoundIsOpen) return;
  const int rank = race.GetPlayer().RoundCurrentRank;
  TLog::ThinkingCoinActivityRoundEnd(Round(), rank, RewardHelper::GetTLogRewardInfo(GetRewardExcelData(Round(), rank)));
}

}  // namespace game
