#include "game/passes/gifts/PiggyBankProxy.h"

#include <algorithm>
#include <utility>

#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/data/FindRow.h"
#include "game/merge/board/TaskTerms.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {
namespace {

constexpr int64_t kDuration = 2 * TimeUtils::DaySeconds;
constexpr int kOpenLevel = 6;

bool IsEligible() {
  return ABTestHelper::Instance().PiggyBank() == ABTestHelper::Exp1 && User().MergeLevel() >= kOpenLevel;
}

}  // namespace

PiggyBankProxy::PiggyBankProxy() : PiggyBankProxy(engine::Settings::Instance().Has(kName)) {}

// For players who are already past the level at which it is offered, its time begins at once.
PiggyBankProxy::PiggyBankProxy(bool returning) : ModelProxy(kName) {
  if (returning || User().MergeLevel() < kOpenLevel) return;
  Model().startTime = TimeUtils::NowTimeStamp();
  Save();
}

void PiggyBankProxy::OnRegister() {
  EventManager::Instance().AddEventListener(EventId::TaskFinished, engine::On<&PiggyBankProxy::OnTaskFinished>(this));
}

bool PiggyBankProxy::OnPiggyBankShown() {
  if (IsEligible() && Model().startTime == TimeUtils::kNever) {
    Model().startTime = TimeUtils::NowTimeStamp();
    Save();
  }
  return IsPiggyBankEnabled();
}

bool PiggyBankProxy::IsPiggyBankEnabled() {
  return IsEligible() && !Model().purchased && GetCountDown() > 0;
}

int64_t PiggyBankProxy::GetCountDown() const {
  return TimeUtils::TimeLeftSince(Model().startTime, kDuration);
}

void PiggyBankProxy::OnTaskFinished(engine::Args& args) {
  constexpr float kShareOfCost = 0.1f;
  constexpr int kMax = 50;
  added_ = 0;
  const auto* task = FindRow<DRTaskList>(args.Get(0, 0));
  if (!task || !IsPiggyBankEnabled()) return;
  AddDiamond(std::min(static_cast<int>(static_cast<float>(TaskTerms::GetUnlockCost(*task)) * kShareOfCost), kMax));
}

void PiggyBankProxy::AddDiamond(int count) {
  added_ = std::clamp(count, 0, FULL_DIAMOND - Model().diamondCount);
  if (added_ == 0) return;
  Model().diamondCount += added_;
  Save();
}

void PiggyBankProxy::FirstRewardShown() {
  added_ = 0;
  Model().firstReward = false;
  Save();
}

GrantedRewards PiggyBankProxy::OnPiggyBankPurchased() {
  if (std::exchange(Model().purchased, true)) return {};
  Save();
  return GrantAll(
      {RewardHelper::MakeReward("3", Model().diamondCount, {.DiamondTransferScene = DiamondTransferScene::GemPack})});
}

}  // namespace game
