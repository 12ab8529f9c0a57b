#include "game/core/net/ServerTime.h"

#include "engine/base/run/Clock.h"
#include "game/core/net/TimeReply.h"

namespace game {

void ServerTime::RequestServerTS(std::function<void()> onDone, std::function<void()> onFail) {
  const auto call = [](const std::function<void()>& listener) {
    if (listener) listener();
  };
  const auto onReply = [=, this](const NetResponse<TimeReply>& response) {
    const auto time = TimeIn(response);
    if (!time) return call(onFail);
    known_ = {*time, engine::Clock::Instance().RealTime()};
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

}  // namespace game
