#include "game/events/race/CoinMatchProxy.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/analytics/events/PassEvents.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/analytics/records/Facts.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/events/calendar/ActivityProcessData.h"
#include "game/events/race/CoinMatchManager.h"
#include "game/events/race/RacePages.h"
#include "game/events/state/EndedRuns.h"
#include "game/player/saving/ProxyManager.h"
#include "game/ui/UIExtension.h"
#include "game/ui/UIFormType.h"
#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

CoinMatchProxy& CoinMatch() {
  return *ProxyManager::Get<CoinMatchProxy>();
}

void CoinMatchProxy::OnRegister() {
  Facts::Instance().Provide("coin_activity_level", [this] { return Model().CurrentRound; });
  Facts::Instance().Provide("coin_activity_day", [this] { return GetDay(); });
}

const char* CoinMatchProxy::ActivityName() const {
  return ActivityConst::ActivityCoinMatch;
}

bool CoinMatchProxy::IsForThisPlayer() const {
  return ABTestHelper::Instance().IsOpenCoinMatch();
}

int CoinMatchProxy::GetDay() const {
  const sys_seconds opened = Model().OpenTime;
  return opened == TimeUtils::kNever ? 0 : static_cast<int>(TimeUtils::TimePassed(opened) / TimeUtils::DaySeconds) + 1;
}

int CoinMatchProxy::PlayersRank() const {
  return Model().AllCharactersData.empty() ? 1 : GetPlayer().RoundCurrentRank;
}

void CoinMatchProxy::PlayerStartGuide() {
  Model().IsGuide = true;
  Save();
}

// ---- rounds

void CoinMatchProxy::OpenCurrentRound() {
  CoinMatchModel& model = Model();
  ++model.CurrentRound;
  model.CurrentRoundIsOpen = true;
  model.RoundFinish = 0;
  for (CoinMatchCharacter& racer : model.AllCharactersData) {
    racer = {.Index = racer.Index, .IsPlayer = racer.IsPlayer, .CoinChanceTime = TimeUtils::GetTimeStampSeconds()};
  }
  TLog::ThinkingCoinActivityRoundEnter(model.CurrentRound);
  Save();
}

void CoinMatchProxy::FinishRoundTarget(CoinMatchCharacter& racer) {
  constexpr int kPlaces = 3;
  CoinMatchModel& model = Model();
  racer.RoundFinalRank = ++model.RoundFinish;
  if (model.RoundFinish >= kPlaces || racer.IsPlayer) {
    model.CurrentRoundIsOpen = false;
    model.IsHasReward = true;
    model.AllRoundRank.push_back(GetPlayer().RoundFinalRank);
    EventManager::Instance().NotifyEvent(EventId::CoinRaceRoundEnded);
  }
  Save();
}

std::optional<GrantedRewards> CoinMatchProxy::PlayerGetReward() {
  CoinMatchModel& model = Model();
  if (!model.IsHasReward) return std::nullopt;
  model.IsHasReward = false;
  if (!IsRunning() && !model.EndedRuns.empty()) {
    // The round stays finished even if the race goes on, or its prize could be claimed twice.
    CoinMatchModel& race = model.EndedRuns.back();
    race.CurrentRoundIsOpen = race.IsHasReward = false;
    race.AllRoundRank = model.AllRoundRank;
    race.AllCharactersData = model.AllCharactersData;
  }
  Save();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRanked);
  return GrantAll(CoinMatchManager::GetRewardExcelData(CoinMatchManager::Round(), PlayersRank()));
}

void CoinMatchProxy::CompleteActivity() {
  if (!CanShowOrder()) return;
  Model().ActivityStageState[ActivityStageType::RunningButFinished] = 1;
  Save();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceCompleted);
}

void CoinMatchProxy::SetRound(int round) {
  Model().CurrentRound = round;
  Save();
}

// ---- the calendar

void CoinMatchProxy::Start(int id) {
  if (!IsRunning() && !ResumeRace(id)) {
    PayForgottenPrize();
    StartRace(id);
    UIExtension::OpenUIForm(UIFormType::CoinMatchStartDialog, RaceStart::First, true);
  }
  CoinMatchManager::Instance().CatchUp();
}

void CoinMatchProxy::PayForgottenPrize() {
  if (const auto prize = PlayerGetReward()) RewardDialog::Open(*prize);
}

void CoinMatchProxy::StartRace(int id) {
  CoinMatchModel& model = Model();
  model = {.OpenTime = TimeUtils::GetTimeStampSeconds(),
           .StartTimeStamp = TimeUtils::ToUnix(TimeUtils::GetToday()),
           .ActivityStageState = {{ActivityStageType::RunningFirst, 1}, {ActivityStageType::Running, 1}},
           .Id = id,
           .EndedRuns = std::move(model.EndedRuns)};
  for (int i = 0; i <= CoinMatchManager::RivalCount(); ++i) {
    model.AllCharactersData.push_back({.Index = i, .IsPlayer = i == 0});
  }
  Save();
  TLog::CoinActivityBegin();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRanked);
}

bool CoinMatchProxy::ResumeRace(int id) {
  std::vector<CoinMatchModel>& ended = Model().EndedRuns;
  const auto found = FindRunToResume(ended, ActivityName(), id);
  if (found == ended.end()) return false;
  if (ended.end() - found > 1) PayForgottenPrize();
  CoinMatchModel race = std::move(*found);
  ended.erase(found);
  race.EndedRuns = std::move(ended);
  for (CoinMatchCharacter& racer : race.AllCharactersData) racer.CoinChanceTime = TimeUtils::GetTimeStampSeconds();
  Model() = std::move(race);
  Save();
  CoinMatchManager::Instance().AllAiFirstDataRefresh();
  UIExtension::CloseUIForm(UIFormType::CoinMatchFinishDialog);
  UIExtension::CloseUIForm(UIFormType::CoinMatchRewardsDialog);
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRanked);
  return true;
}

// Keeps what the last dialogs show: places, coins, and a prize that was not claimed.
void CoinMatchProxy::End() {
  CoinMatchModel& model = Model();
  if (!IsRunning()) {
    if (model.IsHasReward) OpenRaceFinish(RaceFinish::TimeIsOver);
    return;
  }
  const RaceFinish how = IsComplete() ? RaceFinish::WellDone : RaceFinish::TimeIsOver;
  KeepEndedRun(model.EndedRuns, model);
  CoinMatchManager::Instance().CatchUp();  // after that, so that a race that goes on is as the player left it
  model.CurrentRoundIsOpen = false;
  model.OpenTime = model.StartTimeStamp = TimeUtils::kNever;
  model.RoundFinish = model.Id = 0;
  model.ActivityStageState = {};
  Save();
  UIExtension::CloseUIForm(UIFormType::CoinMatchDialog);
  UIExtension::CloseUIForm(UIFormType::CoinMatchStartDialog);
  OpenRaceFinish(how);
  TLog::CoinActivityEndNew();
  EventManager::Instance().NotifyEvent(EventId::CoinRaceRanked);
}

}  // namespace game
