/*
 * Counts the player's spins, draws prizes by plan or by weight, and grants them. No timer refills
 * the spins: the functions that read the counters call Renew() first, which clears them if a day
 * or a period has ended. Counters, day and last spin are kept in the settings, while the start of
 * the period and the number of spins ever made belong to the user's model. GetRandomDr() changes
 * both together.
 */
#include "game/passes/wheels/LuckyWheelManager.h"

#include <algorithm>
#include <iterator>

#include "engine/base/run/DateTime.h"
#include "engine/base/run/Log.h"
#include "engine/base/run/PerRun.h"
#include "engine/base/text/Numbers.h"
#include "engine/store/Settings.h"
#include "game/analytics/events/SourceKeys.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/CDManager.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/RandomUtil.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/DRCommonConfigHelper.h"
#include "game/data/FindRow.h"
#include "game/merge/board/records/MergeItemType.h"
#include "game/player/energy/PowerScenes.h"
#include "game/player/profile/CoinScenes.h"
#include "game/player/profile/DiamondScenes.h"
#include "game/player/profile/UserProxy.h"
#include "game/player/rewards/RewardHelper.h"

namespace game {
namespace {

constexpr int kOpenLevel = 5, kMaxTimes = 10;
// Both are in seconds, so the cooldown lasts 24 seconds, not hours.
constexpr int64_t kPeriod = 3 * TimeUtils::HourSeconds, kCoolTime = 24;
constexpr auto kIsEnter = "GMDATA_LuckyWheelIsEnter", kIsFirstTime = "GMDATA_LuckyWheelIsFirstTime",
               kPlayTimes = "GMDATA_LuckyWheelDailyPlayTimes", kGemTimes = "GMDATA_LuckyWheelDiamondPlayTimes",
               kDay = "GMDATA_LuckyWheelDayDataTime", kLastSpin = "GMDATA_LuckyWheelSuccessRecordTime";

engine::Settings& Saved() {
  return engine::Settings::Instance();
}

// Returns whether a new day has begun since the last call.
bool IsNewDay() {
  constexpr int64_t kEnd = 3'155'378'976'000'000'000;  // of the year 9999
  const std::string saved = Saved().GetString(kDay);
  // A missing text counts as tick 0, which is a valid date long past.
  const engine::DateTime known{engine::ParseOr<int64_t>(saved, 0)};
  const bool isDate = known.ticks >= 0 && known.ticks < kEnd;
  if (isDate && !TimeUtils::IsNewDay(known)) return false;
  if (!isDate) engine::Log::Error("TryFreshNewDayTimes error:" + saved);
  Saved().SetString(kDay, engine::ToText(engine::DateTime::Now().ticks));
  // A saved value out of range is replaced by the present time but doesn't count as a new day, so
  // it refills nothing.
  return isDate;
}

// Returns whether a period has ended since the last call. The next one began at that moment, not at this call.
bool IsNewPeriod() {
  const sys_seconds known = User().Model().WheelRefreshTime;
  // A player without a saved time starts a first period now, with no period passed.
  sys_seconds begun = known == TimeUtils::kNever ? TimeUtils::GetTimeStampSeconds() : TimeUtils::Corrected(known);
  const int64_t periods = TimeUtils::TimePassed(begun) / kPeriod;
  // Only whole periods are added. If the period began 7 hours ago, two have passed, the start
  // moves by 6 hours, and the next spins come in 2 hours.
  begun += std::chrono::seconds(periods * kPeriod);
  if (begun != known) User().SetWheelRefreshTime(begun);
  return periods > 0;
}

void Renew() {
  // Both must be called, because each also moves its own saved time. If a new day skipped the
  // second call, the ended period would refill the spins once more at the next call.
  const bool isNewDay = IsNewDay(), isNewPeriod = IsNewPeriod();
  if (!isNewDay && !isNewPeriod) return;
  // Unused spins are not carried over.
  Saved().SetInt(kPlayTimes, 0);
  Saved().SetInt(kGemTimes, 0);
}

engine::PerRun<CDManager::Id> cooldown;

// Begins the cooldown. When it is over, the home page looks at the wheel again.
void SaveSpinTime() {
  // 25,000 milliseconds, one second more than the cooldown, so that GetCoolCD() is already 0 when
  // the listeners ask.
  constexpr int64_t kInterval = (kCoolTime + 1) * 1000;
  Saved().SetString(kLastSpin, TimeUtils::DateTimeToString(engine::DateTime::Now()));
  // A timer left from an earlier spin would send the event in the middle of the new cooldown.
  CDManager::Instance().RemoveCDer(*cooldown);
  *cooldown = CDManager::Instance().AddOnceCDer(
      kInterval, [](int64_t) { EventManager::Instance().NotifyEvent(EventId::WheelOrAdChanged); });
}

// A player's first spins are planned. The table pairs the number of spins before with the row that is won, such as
// "0,3".
const DRLuckyWheel* PlannedPrize(const std::vector<const DRLuckyWheel*>& prizes) {
  const int row = DRCommonConfigHelper::LuckyWheelFixedRewardConfigId(User().Model().LuckyWheelSpinCount);
  // The table counts rows from 1, so "0,3" gives a new player prizes[2]. A number outside the list
  // means that nothing is planned, and the prize is drawn by weight.
  return row > 0 && row <= static_cast<int>(prizes.size()) ? prizes[row - 1] : nullptr;
}

const DRLuckyWheel& DrawnFrom(const std::vector<const DRLuckyWheel*>& prizes) {
  std::vector<int> weights;
  // The weights keep the order of the prizes, so the index drawn from them fits both lists.
  std::transform(prizes.begin(), prizes.end(), std::back_inserter(weights),
                 [](const auto* row) { return row->RandomNum; });
  return *prizes.at(RandomUtil::GetRandomIdx(weights));
}

}  // namespace

bool LuckyWheelManager::IsLuckyWheelEntryShow() {
  return User().MergeLevel() >= kOpenLevel;
}

bool LuckyWheelManager::LuckyWheelIsEnter() {
  return Saved().GetBool(kIsEnter);
}

void LuckyWheelManager::SetLuckyWheelIsEnter() {
  Saved().SetBool(kIsEnter, true);
}

bool LuckyWheelManager::IsFirstTime() {
  // True by default, until GetRandomDr() has saved the first spin.
  return Saved().GetBool(kIsFirstTime, true);
}

int LuckyWheelManager::GetTimes() {
  Renew();
  return std::max(kMaxTimes - Saved().GetInt(kPlayTimes), 0);
}

int64_t LuckyWheelManager::SecondsToNewSpins() {
  // Moves WheelRefreshTime into the present period first. Otherwise the time left would be
  // measured from a period that is over.
  Renew();
  return TimeUtils::TimeLeft(User().Model().WheelRefreshTime, kPeriod);
}

int64_t LuckyWheelManager::GetCoolCD() {
  const auto last = TimeUtils::StringToDateTime(Saved().GetString(kLastSpin));
  // With no readable time, asking starts a cooldown: `then` becomes now, and the full 24 seconds
  // are returned.
  if (!last) SaveSpinTime();
  const local_seconds now = TimeUtils::NowTimeStamp(), then = last ? TimeUtils::ConvertDateTimeLong(*last) : now;
  // A last spin in the future means that the clock was set back. The player doesn't have to wait
  // for it.
  return then > now ? 0 : TimeUtils::TimeLeft(then, kCoolTime, now);
}

bool LuckyWheelManager::IsReady() {
  return IsFirstTime() || (GetTimes() > 0 && GetCoolCD() == 0);
}

int LuckyWheelManager::GetCppDiamond() {
  constexpr int kDiamondCost[] = {5, 5, 8, 8, 10, 10, 15, 15, 20, 20};
  Renew();
  // From the tenth entry on the price stays at 20. With 3 saved the cost is 8.
  return kDiamondCost[std::min<size_t>(Saved().GetInt(kGemTimes), std::size(kDiamondCost) - 1)];
}

std::vector<const DRLuckyWheel*> LuckyWheelManager::Prizes() {
  const int experiment = ABTestHelper::Instance().ConfigV119();
  return All<DRLuckyWheel>([=](const DRLuckyWheel& row) { return row.ExpId == experiment; });
}

Reward LuckyWheelManager::PrizeOf(const DRLuckyWheel& row) {
  // Maps the types 1, 2 and 3 to the reward ids "3", "2" and "1". Other types use the row's own
  // ConfigId.
  constexpr const char* kCurrencies[] = {"3", "2", "1"};
  const bool isCurrency = row.RewardType >= 1 && row.RewardType <= static_cast<int>(std::size(kCurrencies));
  const Reward reasons{.SourceSceneType = PowerSceneType::Wheel,
                       .CoinTransferScene = CoinTransferScene::LuckyWheel,
                       .DiamondTransferScene = DiamondTransferScene::LuckyWheel,
                       .PropsSource = static_cast<int>(MergeItemSource::LuckyWheel),
                       .ItemGetType = TDGetSourceKey::LuckyWheel};
  return RewardHelper::MakeReward(isCurrency ? kCurrencies[row.RewardType - 1] : row.ConfigId, row.Num, reasons);
}

LuckyWheelManager::Drawn LuckyWheelManager::GetRandomDr() {
  const std::vector<const DRLuckyWheel*> prizes = Prizes();
  // Must be read before LuckyWheelSpinCount goes up below, or the first planned prize would be
  // skipped.
  const DRLuckyWheel* planned = PlannedPrize(prizes);
  const DRLuckyWheel& row = planned ? *planned : DrawnFrom(prizes);
  // GetTimes() renews the counters before the new value is written. With 7 spins left, 10 - 7 + 1
  // saves 4 as played.
  Saved().SetInt(kPlayTimes, kMaxTimes - GetTimes() + 1);
  Saved().SetBool(kIsFirstTime, false);
  SaveSpinTime();
  ++User().Model().LuckyWheelSpinCount;
  User().SetWheelState(true);
  const Reward prize = PrizeOf(row);
  // `row` refers to the table's row and not to the local list, so it stays valid after the return.
  return {row, {prize, Grant(prize)}};
}

}  // namespace game
