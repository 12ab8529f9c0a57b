#include "game/match/boosters/BoosterHelper.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Format.h"
#include "engine/store/Preferences.h"
#include "game/analytics/events/LevelEvents.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/match/levels/PuzzleMatchManager.h"
#include "game/match/levels/ThreeMatchUtils.h"

namespace game {
namespace {

using engine::Preferences;

constexpr auto kOwned = "num_candy_boosters_{0}", kIsUsing = "kUsingBoardBooster_{0}";
// Since when it comes along for nothing, and for how many seconds
constexpr auto kFreeSince = "num_candy_boosters_time{0}", kFreeLength = "num_candy_boosters_lefttime_state{0}";

std::string Key(const char* form, CandyBoosterType booster) {
  return engine::Format(form, static_cast<int>(booster));
}

int StoredCount(CandyBoosterType booster) {
  return Preferences::Instance().GetInt(Key(kOwned, booster));
}

/// The number under which the records know it; 0 for none.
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

void BoosterHelper::AddTimelimitBoardBooster(CandyBoosterType booster, int seconds) {
  const int64_t length = GetTimelimitBoardBooster(booster) + seconds;
  Preferences::Instance().SetString(Key(kFreeSince, booster), engine::ToText(TimeUtils::GetTimeStampSeconds()));
  Preferences::Instance().SetInt(Key(kFreeLength, booster), static_cast<int>(length));
}

int64_t BoosterHelper::GetTimelimitBoardBooster(CandyBoosterType booster) {
  Preferences& preferences = Preferences::Instance();
  const int length = preferences.GetInt(Key(kFreeLength, booster));
  if (length == 0) return 0;
  const std::string key = Key(kFreeSince, booster), saved = preferences.GetString(key);
  int64_t since = engine::ParseOr(saved, int64_t{0});
  const int64_t left = TimeUtils::TimeLeft(since, length);
  if (engine::ToText(since) != saved) preferences.SetString(key, engine::ToText(since));
  return left;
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
