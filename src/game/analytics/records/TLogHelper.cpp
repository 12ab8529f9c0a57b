/*
 * Collects records in dataList_ and passes them on from the front, a few at a time from OnFrame
 * and all at once on pause or quit. Deliver then picks the receiver by the record's flag.
 */
#include "game/analytics/records/TLogHelper.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "framework/outside/Outside.h"
#include "game/analytics/records/Fields.h"
#include "game/core/testing/TestConfig.h"

namespace game {

void TLogHelper::Record(std::string path, Properties paramDic, bool recordToAppsflyer) {
  if (TestConfig::IsEnableDebug()) return;
  dataList_.push_back({std::move(path), std::move(paramDic), recordToAppsflyer});
}

void TLogHelper::OnFrame(float) {
  constexpr int kFramesBetween = 5;
  const engine::Clock& clock = engine::Clock::Instance();
  // At normal speed, frames 5 and 10 send one record each; at a time scale of 3 they send three
  // each. The lower bound of 1 keeps the queue moving while the scale is 0.
  if (clock.Frame() % kFramesBetween == 0) Send(static_cast<size_t>(std::max(clock.TimeScale(), 1.0)));
}

void TLogHelper::OnPaused(bool paused) {
  if (paused) Send(dataList_.size());
}

void TLogHelper::OnQuitting() {
  Send(dataList_.size());
}

void TLogHelper::Send(size_t maxCount) {
  for (; maxCount > 0 && !dataList_.empty(); --maxCount) {
    TLogData oldest = std::move(dataList_.front());
    // Deliver runs after the removal, so a nested Send starts with the next record.
    dataList_.pop_front();
    Deliver(std::move(oldest));
  }
}

void TLogHelper::Deliver(TLogData record) {
  framework::Outside& outside = framework::Outside::Instance();
  framework::Fields fields = ToFields(std::move(record.paramDic));
  if (record.recordToAppsflyer) {
    outside.Analytics().Emit(framework::Analytics::Sink::Usage, record.path, std::move(fields));
  } else {
    outside.Device().RecordUsage(record.path, std::move(fields));
  }
}

}  // namespace game
