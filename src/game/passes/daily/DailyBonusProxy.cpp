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

bool DailyBonusProxy::HasDay(int day) const {
  const bool has = day >= 0 && day < std::ssize(Model().DailyBouns);
  if (!has) engine::Log::Error("The local data of day " + engine::ToText(day + 1) + " isn't initialised");
  return has;
}

DailyBounsState DailyBonusProxy::GetDailyBounsState(int day) {
  std::vector<DailyBounsState>& days = Model().DailyBouns;
  if (day == std::ssize(days)) {
    days.push_back(DailyBounsState::Null);
    Save();
  }
  return day >= 0 && day < std::ssize(days) ? days[day] : DailyBounsState::Null;
}

void DailyBonusProxy::SetDailyBounsState(int day, DailyBounsState state) {
  if (!HasDay(day)) return;
  Model().DailyBouns[day] = state;
  Stamp();
}

int DailyBonusProxy::GetIndexByState(DailyBounsState state) const {
  const std::vector<DailyBounsState>& days = Model().DailyBouns;
  const auto found = std::find(days.begin(), days.end(), state);
  return found == days.end() ? 0 : static_cast<int>(found - days.begin());
}

std::optional<GrantedRewards> DailyBonusProxy::ReceiveDailyBouns(int day) {
  if (!HasDay(day) || !IsNewDay() || GetDailyBounsState(day) != DailyBounsState::WaitReceive) return std::nullopt;
  std::vector<DailyBounsState>& days = Model().DailyBouns;
  days[day] = DailyBounsState::Received;
  if (day + 1 < std::ssize(days)) days[day + 1] = DailyBounsState::WaitReceive;
  Stamp();
  const DRMergeDailyBouns& row = *All<DRMergeDailyBouns>()[day];
  return GrantAll({RewardHelper::MakeReward(
      row.BounsItem, row.BounsItemNum,
      {.PropsSource = static_cast<int>(MergeItemSource::DailyBonus), .ItemGetType = TDGetSourceKey::DailyBonus})});
}

void DailyBonusProxy::Reset() {
  std::vector<DailyBounsState>& days = Model().DailyBouns;
  std::fill(days.begin(), days.end(), DailyBounsState::Null);
  days.front() = DailyBounsState::WaitReceive;
  ++Model().CycleIndex;
  Stamp();
}

void DailyBonusProxy::Stamp() {
  Model().LastRefreshTime = TimeUtils::NowTimeStamp();
  Save();
}

}  // namespace game
