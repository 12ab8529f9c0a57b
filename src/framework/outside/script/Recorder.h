#pragma once

#include <deque>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/links/Signal.h"
#include "engine/base/run/PerRun.h"

namespace framework {

/// Names and texts, in the order in which they were given.
using Fields = std::vector<std::pair<std::string, std::string>>;

/// Records everything that the game would tell services elsewhere. Nothing leaves this computer.
class Recorder : public engine::Singleton<Recorder> {
 public:
  struct Call {
    std::string service, name;
    Fields fields;

    /// Returns "" for a missing field.
    std::string Get(std::string_view field) const;
  };

  engine::Signal<const Call&> Recorded;

  /// If a field holds a token, only the token's last four characters are kept.
  void Record(std::string service, std::string name, Fields fields = {});
  /// Keeps all calls, for tests that look back at them. A call can take about 8 KB, and players have no use for it.
  void KeepCalls() { keeps_ = true; }
  /// The latest calls that were kept, oldest first.
  const std::deque<Call>& Calls() const { return calls_; }
  /// Returns the last call of that name, or nullptr.
  const Call* Last(std::string_view service, std::string_view name) const;
  int Count(std::string_view service, std::string_view name) const;
  void Clear() { calls_.clear(); }

 private:
  std::deque<Call> calls_;
  bool keeps_ = false;
};

}  // namespace framework
