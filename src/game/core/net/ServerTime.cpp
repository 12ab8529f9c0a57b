#include "game/core/net/ServerTime.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/core/net/NetManager.h"

namespace game {
namespace {

struct TimeReply {
  FIELDS((sys_seconds, time))
};

}  // namespace

void ServerTime::RequestServerTS(std::function<void()> onDone, std::function<void()> onFail) {
  const auto call = [](const std::function<void()>& listener) {
    if (listener) listener();
  };
  const auto onReply = [=, this](const NetResponse<TimeReply>& response) {
    constexpr sys_seconds kYear10000 = std::chrono::sys_days(std::chrono::year(10000) / 1 / 1);
    const sys_seconds time = response.IsSucceedAndDataNotNull() ? response.data->time : TimeUtils::kNever;
    if (time <= TimeUtils::kNever || time >= kYear10000) return call(onFail);
    known_ = {time, engine::Clock::Instance().RealTime()};
    call(onDone);
  };
  NetManager::Instance()
      .PostWD<TimeReply>("/a/vx/open/system/time", NetRequest())
      .Then(*this, onReply)
      .Fail(*this, [=](const std::string&) { call(onFail); });
}

std::optional<sys_seconds> ServerTime::GetServerTimeStamp() const {
  if (!known_) return std::nullopt;
  return known_->time + std::chrono::seconds(static_cast<int64_t>(engine::Clock::Instance().RealTime() - known_->at));
}

sys_seconds ServerTime::GetServerOrLocalTimeStamp() const {
  return GetServerTimeStamp().value_or(TimeUtils::GetTimeStampSeconds());
}

void ServerTime::GetRealTime(std::function<void(engine::DateTime)> done, bool useLocalTime) {
  if (useLocalTime) return done(engine::DateTime::Now());
  if (known_) return done(engine::Clock::Instance().LocalAt(*GetServerTimeStamp()));
  waiting_.push_back(std::move(done));
  if (waiting_.size() > 1) return;
  RequestServerTS([this] { Answer(engine::Clock::Instance().LocalAt(*GetServerTimeStamp())); }, [this] { Answer({}); });
}

void ServerTime::Answer(engine::DateTime time) {
  for (const auto& done : std::exchange(waiting_, {})) done(time);
}

}  // namespace game
