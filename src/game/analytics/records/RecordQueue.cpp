/*
 * Holds records back and hands them over in the order they came. OnFrame limits how many leave at
 * a time, while pausing and quitting empty the queue through the same Send.
 */
#include "game/analytics/records/RecordQueue.h"

#include <algorithm>
#include <utility>

#include "engine/base/run/Clock.h"
#include "framework/outside/Outside.h"
#include "game/analytics/records/Fields.h"
#include "game/core/testing/TestConfig.h"

namespace game {
namespace {

constexpr int kStepsBetween = 5;

void Deliver(RecordQueue::Entry entry) {
  framework::Outside& outside = framework::Outside::Instance();
  if (entry.milestone) {
    outside.Analytics().Emit(framework::Analytics::Sink::Usage, entry.name, ToFields(std::move(entry.properties)));
  } else {
    outside.Device().RecordUsage(entry.name, ToFields(std::move(entry.properties)));
  }
}

}  // namespace

void RecordQueue::Add(Entry entry) {
  if (!TestConfig::IsEnableDebug()) waiting_.push_back(std::move(entry));
}

void RecordQueue::OnFrame(float) {
  const engine::Clock& clock = engine::Clock::Instance();
  // A time scale of 2.7 sends two records, and a slowed or stopped game, with a scale below 1,
  // still sends one.
  if (clock.Frame() % kStepsBetween == 0) Send(static_cast<size_t>(std::max(clock.TimeScale(), 1.0)));
}

void RecordQueue::OnPaused(bool paused) {
  if (paused) Send(waiting_.size());
}

void RecordQueue::OnQuitting() {
  Send(waiting_.size());
}

void RecordQueue::Send(size_t maxCount) {
  for (; maxCount > 0 && !waiting_.empty(); --maxCount) {
    // Taken off the queue before delivery, so a Send that starts during delivery can't send it
    // twice.
    Entry oldest = std::move(waiting_.front());
    waiting_.pop_front();
    Deliver(std::move(oldest));
  }
}

}  // namespace game
