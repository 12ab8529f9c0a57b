#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/run/DateTime.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// The time by a service of its own, as a date and time in the player's zone. Counters that a wrong clock must not
/// change can use it.
class RealTimeManager : public engine::Singleton<RealTimeManager>, public engine::Referable {
 public:
  using Done = std::function<void(engine::DateTime)>;

  /// Returns the time, and passes the same to `done`. While the time is not known, returns DateTime() and asks the
  /// server; `done` is then called with its answer, or with DateTime() if there is none.
  engine::DateTime GetRealTime(Done done = {}, bool useLocalTime = false);
  /// Forgets the time, because it may be wrong after a pause.
  void CleanCurrentTime() { known_.reset(); }

 private:
  friend class Singleton<RealTimeManager>;
  RealTimeManager() = default;

  /// The last answer, and the real time at which it came.
  struct Known {
    engine::UnixTime time;
    double at;
  };
  void Ask();
  void Answer();
  engine::DateTime Now() const;

  std::optional<Known> known_;
  std::vector<Done> waiting_;
};

}  // namespace game
