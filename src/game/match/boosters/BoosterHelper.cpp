#include "game/match/boosters/BoosterHelper.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/core/services/CountDownHelper.h"
#include "game/core/services/EventManager.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"

namespace game {
namespace {

using engine::Preferences;

constexpr auto kOwned = "num_candy_boosters_{0}", kIsUsing = "kUsingBoardBooster_{0}";

std::string Key(const char* form, CandyBoosterType booster) {
  return engine::Format(form, static_cast<int>(booster));
}

// The time in which the booster is free.
CountDownHelper FreeTime(CandyBoosterType booster) {
  return {Key("num_candy_boosters_time{0}", booster), Key("num_candy_boosters_lefttime_state{0}", booster)};
}

int StoredCount(CandyBoosterType booster) {
  return Preferences::Instance().GetInt(Key(kOwned, booster));
}

// Returns the booster's number in analytics, or 0 if it has none.
int GetLogType(CandyBoosterType booster) {
  using enum TLog::Constant;
  constexpr TLog::Constant kTypes[] = {
      BoosterBottomBarHorizontalBomb, BoosterBottomBarRoundBomb, BoosterBottomBarVerticalBomb,
      BoosterBottomBarColorBomb,      BoosterBottomBarMagicWand, BoosterBoardHorizontalBomb,
      BoosterBoardVerticalBomb,       BoosterBoardRoundBomb,     BoosterBoardColorBomb,
  };
  const auto place = static_cast<size_t>(booster);
  return place < std::size(kTypes) ? static_cast<int>(kTypes[place]) : 0;
}

}  // namespace

int BoosterHelper::AddAmount(CandyBoosterType booster, int amount, const std::string& source, bool notify,
                             int diamonds) {
  if (amount == 0) return StoredCount(booster);
  const int count = std::max(StoredCount(booster) + amount, 0);
  Preferences::Instance().SetInt(Key(kOwned, booster), count);
  TLog::BoosterGain(GetLogType(booster), PuzzleMatchManager::CurrentLevel(), source, amount, diamonds);
  if (notify) EventManager::Instance().NotifyEvent(EventId::BoosterCountChanged);
  return count;
}

void BoosterHelper::Use(CandyBoosterType booster, const std::string& source) {
  const bool isFree = GetTimelimitBoardBooster(booster) > 0;
  if (!isFree) AddAmount(booster, -1, source);
  const int level = PuzzleMatchManager::CurrentLevel();
  TLog::BoosterUse(GetLogType(booster), level, ThreeMatchUtils::IsBonusLevel(level) ? "bonus" : "normal",
                   isFree ? "free" : "own", 1);
}

int BoosterHelper::GetBoosterCount(CandyBoosterType booster) {
  return GetTimelimitBoardBooster(booster) > 0 ? 1 : StoredCount(booster);
}

int BoosterHelper::GetMostCountBoosterType() {
  constexpr int kNone = -999;
  int most = kNone, count = 0;
  for (int type = 0; type <= static_cast<int>(CandyBoosterType::BoardFlyBomb); ++type) {
    const int owned = StoredCount(static_cast<CandyBoosterType>(type));
    if (owned <= count) continue;
    most = type;
    count = owned;
  }
  return most;
}

void BoosterHelper::AddTimelimitBoardBooster(CandyBoosterType booster, int seconds) {
  FreeTime(booster).SetCurrentCd(FreeTime(booster).CurrentCd() + seconds);
}

int64_t BoosterHelper::GetTimelimitBoardBooster(CandyBoosterType booster) {
  return FreeTime(booster).CurrentCd();
}

sys_seconds BoosterHelper::GetTimelimitBoardBoosterTime(CandyBoosterType booster) {
  return FreeTime(booster).End();
}

bool BoosterHelper::IsUnlockBoardBooster() {
  constexpr int kLastWithout = 7;
  return PuzzleMatchManager::LastSelectedLevel() > kLastWithout;
}

bool BoosterHelper::IsUsingBoardBooster(CandyBoosterType booster) {
  return GetTimelimitBoardBooster(booster) > 0 || Preferences::Instance().GetInt(Key(kIsUsing, booster)) == 1;
}

void BoosterHelper::SetBoardBoosterIsUsing(CandyBoosterType booster, bool isUsing) {
  Preferences::Instance().SetInt(Key(kIsUsing, booster), isUsing);
}

}  // namespace game
