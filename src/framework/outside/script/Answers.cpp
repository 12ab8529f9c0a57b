#include "framework/outside/script/Answers.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "engine/base/run/Clock.h"
#include "engine/base/run/Log.h"

namespace framework {
namespace {

// Allows for rounding, because a second is not an exact number of steps.
constexpr double kTolerance = 0.0005;

}  // namespace

void Answers::Later(std::function<void()> answer, double seconds) {
  waiting_.push_back({std::move(answer), engine::Clock::Instance().RealTime() + seconds});
}

void Answers::DeliverDue() {
  const double now = engine::Clock::Instance().RealTime() + kTolerance;
  const auto notDue =
      std::stable_partition(waiting_.begin(), waiting_.end(), [=](const Answer& answer) { return answer.at <= now; });
  const std::vector<Answer> due(std::make_move_iterator(waiting_.begin()), std::make_move_iterator(notDue));
  waiting_.erase(waiting_.begin(), notDue);
  for (const Answer& answer : due) engine::TryOrLog("the answer of a service", answer.deliver);
}

}  // namespace framework
