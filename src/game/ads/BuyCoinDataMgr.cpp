#include "game/ads/BuyCoinDataMgr.h"

#include <algorithm>

#include "engine/base/text/Json.h"
#include "engine/store/Preferences.h"

namespace game {
namespace {

constexpr auto kKey = "BUYCOIN_SAVE_DATA_KEYS";
constexpr int64_t kLength = 30 * TimeUtils::MinuteSeconds;

}  // namespace

BuyCoinDataMgr::BuyCoinDataMgr() {
  const std::string text = engine::Preferences::Instance().GetString(kKey);
  if (!text.empty() && engine::FromJson(text, saved_, "the ads of this half hour", engine::JsonFrom::Outside)) {
    UpdateNextTime();
    return;
  }
  saved_ = {0, TimeUtils::DateTimeToString(engine::DateTime::Now().AddSeconds(kLength))};
  Save();
}

void BuyCoinDataMgr::Save() const {
  engine::Preferences::Instance().SetString(kKey, engine::ToJson(saved_));
}

// A time that lies further ahead than a half hour comes from a wrong clock, and counts as due.
int64_t BuyCoinDataMgr::SecondsLeft() const {
  const auto next = TimeUtils::StringToDateTime(saved_.nextUpdateTime);
  const int64_t left = next ? (next->ticks - engine::DateTime::Now().ticks) / engine::kTicksPerSecond : 0;
  return left > kLength ? 0 : left;
}

void BuyCoinDataMgr::UpdateNextTime() {
  const int64_t left = SecondsLeft();
  if (left > 0) return;
  const int64_t untilNext = kLength - -left % kLength;
  saved_ = {0, TimeUtils::DateTimeToString(engine::DateTime::Now().AddSeconds(untilNext))};
  Save();
}

int64_t BuyCoinDataMgr::GetLeftTime() {
  const int64_t left = std::max<int64_t>(SecondsLeft(), 0);
  UpdateNextTime();
  return left;
}

void BuyCoinDataMgr::AddWatchAdCnt() {
  UpdateNextTime();
  ++saved_.watchADCount;
  Save();
}

int BuyCoinDataMgr::GetWatchAdCnt() {
  UpdateNextTime();
  return saved_.watchADCount;
}

}  // namespace game
