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

/// Hears what the game would tell the world. Nothing leaves the machine.
class Recorder : public engine::Singleton<Recorder> {
 public:
  struct Call {
    std::string service, name;
    Fields fields;

    /// "" for a field that it has not.
    std::string Get(std::string_view field) const;
  };

  engine::Signal<const Call&> Recorded;

  /// Of fields that hold a token only the last four characters are kept.
  void Record(std::string service, std::string name, Fields fields = {});
  /// For tests, which look back. A record of the game takes some 8 KB: whoever plays has no use for them.
  void KeepCalls() { keeps_ = true; }
  /// The latest that were kept, the oldest first.
  const std::deque<Call>& Calls() const { return calls_; }
  /// The last call of that name; none if there was none.
  const Call* Last(std::string_view service, std::string_view name) const;
  int Count(std::string_view service, std::string_view name) const;
  void Clear() { calls_.clear(); }

 private:
  std::deque<Call> calls_;
  bool keeps_ = false;
};

}  // namespace framework
