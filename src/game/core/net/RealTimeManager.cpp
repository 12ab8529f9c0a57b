#include "game/core/net/RealTimeManager.h"

#include <utility>

#include "engine/base/run/Clock.h"
#include "game/core/net/NetManager.h"
#include "game/core/net/TimeReply.h"

namespace game {

engine::DateTime RealTimeManager::Now() const {
  if (!known_) return {};
  const double passed = engine::Clock::Instance().RealTime() - known_->at;
  return engine::Clock::Instance().LocalAt(known_->time +
                                           std::chrono::milliseconds(static_cast<int64_t>(passed * 1000)));
}

engine::DateTime RealTimeManager::GetRealTime(Done done, bool useLocalTime) {
  const engine::DateTime now = useLocalTime ? engine::DateTime::Now() : Now();
  if (now != engine::DateTime()) {
    if (done) done(now);
    return now;
  }
  const bool isAsked = !waiting_.empty();
  waiting_.push_back(std::move(done));
  if (!isAsked) Ask();
  return {};
}

void RealTimeManager::Ask() {
  NetManager::Instance()
      .PostWD<TimeReply>("/a/kix/game/system/current_time", NetRequest())
      .Then(*this,
            [this](const NetResponse<TimeReply>& response) {
              if (const auto time = TimeIn(response)) known_ = {*time, engine::Clock::Instance().RealTime()};
              Answer();
            })
      .Fail(*this, [this](const std::string&) { Answer(); });
}

void RealTimeManager::Answer() {
  const engine::DateTime now = Now();
  for (const Done& done : std::exchange(waiting_, {})) {
    if (done) done(now);
  }
}

}  // namespace game
