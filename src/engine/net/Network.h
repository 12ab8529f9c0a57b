#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

enum class Reachability { None, Carrier, Local };

class Transfer;

/// Runs all open requests. Until SetReachability() reports a network, every request fails at once.
class Network : public Singleton<Network> {
 public:
  engine::Reachability Reachability() const { return reachability_; }
  void SetReachability(engine::Reachability reachability) { reachability_ = reachability; }

  /// Delivers finished requests, in the order in which they were sent. Called once per step.
  void Poll();
  /// Waits until every open request has its reply or has timed out.
  void WaitUntilIdle();

 private:
  friend class Singleton<Network>;
  friend class Transfer;
  Network() = default;
  ~Network();

  /// The handle of libcurl. It is created on first use, because that takes a while.
  void* Multi();
  void Advance();

  void* multi_ = nullptr;
  std::vector<Transfer*> open_;
  engine::Reachability reachability_ = engine::Reachability::None;
};

}  // namespace engine
