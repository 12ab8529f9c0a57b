#include "game/passes/daily/DailyBonusProxy.h"

#include <algorithm>

#include "engine/base/run/Log.h"
#include "engine/base/text/Numbers.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/data/FindRow.h"
#include "game/data/rows/PassRows.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {

bool DailyBonusProxy::IsNewDay() const {
  return TimeUtils::IsNewDay(TimeUtils::GetDateTime(Model().LastRefreshTime));
}

bool DailyBonusProxy::HasPresent() {
  if (!IsNewDay()) return false;
  if (NextDay() < static_cast<int>(All<DRMergeDailyBouns>().size())) return true;
  Reset();
  return false;
}

int DailyBonusProxy::NextDay() const {
  const auto& days = Model().DailyBouns;
  const auto taken = [](DailyBounsState state) { return state == DailyBounsState::Received; };
  return static_cast<int>(std::find_if_not(days.begin(), days.end(), taken) - days.begin());
}

DailyBounsState DailyBonusProxy::GetDailyBounsState(int day) const {
  const int next = NextDay();
  if (day == next) return DailyBounsState::WaitReceive;
  return day < next ? DailyBounsState::Received : DailyBounsState::Null;
}

std::optional<GrantedRewards> DailyBonusProxy::ReceiveDailyBouns(int day) {
  if (day != NextDay() || !HasPresent()) {
    engine::Log::Error("The present of day " + engine::ToText(day + 1) + " can't be claimed now");
    return std::nullopt;
  }
  Model().DailyBouns.assign(day + 1, DailyBounsState::Received);
  Model().DailyBouns.push_back(DailyBounsState::WaitReceive);
  Stamp();
  const DRMergeDailyBouns& row = *All<DRMergeDailyBouns>()[day];
  return GrantAll({RewardHelper::MakeReward(
      row.BounsItem, row.BounsItemNum,
      {.PropsSource = static_cast<int>(MergeItemSource::DailyBonus), .ItemGetType = TDGetSourceKey::DailyBonus})});
}

void DailyBonusProxy::Reset() {
  Model().DailyBouns = {DailyBounsState::WaitReceive};
  ++Model().CycleIndex;
  Stamp();
}

void DailyBonusProxy::Stamp() {
  Model().LastRefreshTime = TimeUtils::NowTimeStamp();
  Save();
}

}  // namespace game
