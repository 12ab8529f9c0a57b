#include "game/core/net/ServerTime.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/core/net/NetManager.h"
#include "game/core/utils/TimeUtils.h"

namespace game {
namespace {

struct TimeReply {
  FIELDS((int64_t, time))
};

}  // namespace

void ServerTime::RequestServerTS(std::function<void()> onDone, std::function<void()> onFail) {
  const auto call = [](const std::function<void()>& listener) {
    if (listener) listener();
  };
  const auto onReply = [=, this](const NetResponse<TimeReply>& response) {
    constexpr int64_t kYear10000 = 253'402'300'800;
    const int64_t time = response.IsSucceedAndDataNotNull() ? response.data->time : 0;
    if (time <= 0 || time >= kYear10000) return call(onFail);
    known_ = {time, engine::Clock::Instance().RealTime()};
    call(onDone);
  };
  NetManager::Instance()
      .PostWD<TimeReply>("/a/vx/open/system/time", NetRequest())
      .Then(*this, onReply)
      .Fail(*this, [=](const std::string&) { call(onFail); });
}

int64_t ServerTime::GetServerTimeStamp() const {
  if (!known_) return -1;
  return known_->unixSeconds + static_cast<int64_t>(engine::Clock::Instance().RealTime() - known_->at);
}

int64_t ServerTime::GetServerOrLocalTimeStamp() const {
  const int64_t server = GetServerTimeStamp();
  return server > 0 ? server : TimeUtils::GetTimeStampSeconds();
}

void ServerTime::GetRealTime(std::function<void(int64_t)> done, bool useLocalTime) {
  const engine::Clock& clock = engine::Clock::Instance();
  if (useLocalTime) return done(clock.LocalTicks());
  if (known_) return done(clock.LocalTicksAt(GetServerTimeStamp() * 1000));
  waiting_.push_back(std::move(done));
  if (waiting_.size() > 1) return;
  RequestServerTS([this] { Answer(engine::Clock::Instance().LocalTicksAt(GetServerTimeStamp() * 1000)); },
                  [this] { Answer(0); });
}

void ServerTime::Answer(int64_t ticks) {
  for (const auto& done : std::exchange(waiting_, {})) done(ticks);
}

}  // namespace game
