#include "game/match/lives/LiveCDManager.h"

#include <algorithm>

#include "engine/base/text/Format.h"
#include "engine/scene/Every.h"
#include "engine/store/Preferences.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/core/services/EventManager.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

using engine::Preferences;

constexpr auto kType = "kLiveCountingDownType", kSince = "kLivePauseTime";
// Seconds to the next life. While levels are free, this keeps what was left of them.
constexpr auto kToNextLife = "kLiveNoFullCountDown";
// How long levels are free, and since when. Both are kept afterwards, as a wrong clock may have ended it too early.
constexpr auto kFreeTime = "kLiveNoConsumeCountDown", kFreeSince = "kLiveNoConsumeSince";

sys_seconds Now() {
  return TimeUtils::GetTimeStampSeconds();
}

int64_t Seconds(const char* key, int otherwise) {
  return static_cast<int64_t>(Preferences::Instance().GetFloat(key, static_cast<float>(otherwise)));
}

sys_seconds Stamp(const char* key, sys_seconds otherwise) {
  return engine::ParseOr(Preferences::Instance().GetString(key), otherwise);
}

bool LacksLives() {
  return User().Model().LiveCount < UserModel::MAX_LIVE_POINT;
}

}  // namespace

void LiveCDManager::OnCreated() {
  EventManager::Instance().AddEventListener(EventId::LivesChanged, engine::On<&LiveCDManager::OnLivesChanged>(this));
}

void LiveCDManager::OnDestroyed() {
  EventManager::Instance().RemoveEventListener(EventId::LivesChanged, engine::On<&LiveCDManager::OnLivesChanged>(this));
}

void LiveCDManager::CheckCountDownData() {
  constexpr int kHalfAnHour = 1800;
  const int type = Preferences::Instance().GetInt(kType);
  const sys_seconds since = Stamp(kSince, Now());
  if (type == CDTYPE_NO_FULL) Begin(CDTYPE_NO_FULL, Seconds(kToNextLife, RefillPeriod()), since);
  if (type == CDTYPE_NO_CONSUME) Begin(CDTYPE_NO_CONSUME, Seconds(kFreeTime, kHalfAnHour), since);
  StartLifeNotFullCountDown();
  Start(engine::Every(1, [this] { CatchUp(); }));
}

// ---- countdowns

int LiveCDManager::RefillPeriod() {
  constexpr int kSeconds = 900, kLongSeconds = 1200;
  return ABTestHelper::Instance().RefillLiveExp() == ABTestHelper::Exp1 ? kLongSeconds : kSeconds;
}

int64_t LiveCDManager::SecondsLeft() const {
  if (IsInNoConsumeStatus()) return TimeUtils::TimeLeftSince(since_, length_);
  return ShowCD() ? TimeUtils::TimeLeft(since_, length_) : 0;
}

int64_t LiveCDManager::GetFullLiveSpan() const {
  if (type_ != CDTYPE_NO_FULL) return 0;
  const int afterNext = UserModel::MAX_LIVE_POINT - User().Model().LiveCount - 1;
  return SecondsLeft() + static_cast<int64_t>(RefillPeriod()) * afterNext;
}

bool LiveCDManager::CheckIfFullLive(sys_seconds time) const {
  return (time - Now()).count() >= GetFullLiveSpan() || type_ != CDTYPE_NO_FULL;
}

std::string LiveCDManager::TimeText(int64_t seconds) {
  return engine::Format("{0:00}:{1:00}", seconds / TimeUtils::MinuteSeconds, seconds % TimeUtils::MinuteSeconds);
}

void LiveCDManager::StartLifeNotConsumeCountDown(int64_t seconds) {
  CatchUp();
  BeginFreeTime(std::max<int64_t>(GetNoConsumeTime() + seconds, 0), Now());
  User().SetReadyToMinusLive(false);
}

void LiveCDManager::BeginFreeTime(int64_t seconds, sys_seconds since) {
  if (type_ == CDTYPE_NO_FULL) {
    Preferences::Instance().SetFloat(kToNextLife, static_cast<float>(SecondsLeft()));
  } else {
    Preferences::Instance().Remove(kToNextLife);
  }
  Begin(CDTYPE_NO_CONSUME, seconds, since);
}

void LiveCDManager::ResetNoFullCountDown() {
  if (type_ == CDTYPE_NO_FULL) Begin(CDTYPE_NO_FULL, RefillPeriod(), Now());
}

void LiveCDManager::ClearCountDownCD() {
  Preferences::Instance().Remove(kFreeSince);  // or CatchUp() would continue the free time
  Begin(CDTYPE_NONE, 0, Now());
}

void LiveCDManager::OnLivesChanged(engine::Args&) {
  if (LacksLives()) {
    StartLifeNotFullCountDown();
  } else if (type_ == CDTYPE_NO_FULL) {
    Begin(CDTYPE_NONE, 0, Now());
  }
}

void LiveCDManager::StartLifeNotFullCountDown() {
  if (type_ == CDTYPE_NONE && LacksLives()) Begin(CDTYPE_NO_FULL, RefillPeriod(), Now());
}

// ---- from one countdown to the next

void LiveCDManager::CatchUp() {
  const int64_t free = Seconds(kFreeTime, 0);
  const sys_seconds freeSince = Stamp(kFreeSince, TimeUtils::kNever);
  const bool isInFreeTime = freeSince <= Now() && Now() < freeSince + std::chrono::seconds(free);
  if (isInFreeTime && !IsInNoConsumeStatus()) BeginFreeTime(free, freeSince);
  if (type_ == CDTYPE_NO_FULL && since_ > Now()) Begin(CDTYPE_NO_FULL, length_, Now());
  while (ShowCD() && SecondsLeft() == 0) Next(std::min(since_ + std::chrono::seconds(length_), Now()));
}

void LiveCDManager::Next(sys_seconds end) {
  if (type_ == CDTYPE_NO_FULL) {
    Begin(CDTYPE_NO_FULL, RefillPeriod(), end);
    User().AddLive(1);
  } else if (LacksLives()) {
    Begin(CDTYPE_NO_FULL, Seconds(kToNextLife, RefillPeriod()), end);
  } else {
    Begin(CDTYPE_NONE, 0, end);
  }
}

void LiveCDManager::Begin(CDType type, int64_t seconds, sys_seconds since) {
  type_ = type;
  since_ = since;
  length_ = seconds;
  Save();
  EventManager::Instance().NotifyEvent(EventId::LivesCountdownChanged);
}

void LiveCDManager::Save() const {
  Preferences& preferences = Preferences::Instance();
  preferences.SetInt(kType, type_);
  preferences.SetString(kSince, engine::ToText(since_));
  if (IsInNoConsumeStatus()) preferences.SetString(kFreeSince, engine::ToText(since_));
  if (ShowCD()) preferences.SetFloat(type_ == CDTYPE_NO_FULL ? kToNextLife : kFreeTime, static_cast<float>(length_));
}

}  // namespace game
