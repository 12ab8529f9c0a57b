#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/run/PerRun.h"

namespace engine {

enum class Reachability { None, Carrier, Local };

class Transfer;

/// Moves all open requests on. Until somebody says that there is a network, every request fails without a try.
class Network : public Singleton<Network> {
 public:
  engine::Reachability Reachability() const { return reachability_; }
  void SetReachability(engine::Reachability reachability) { reachability_ = reachability; }

  /// The part of a step in which requests settle, in the order in which they were sent.
  void Poll();
  /// Waits until every open request has its reply or its time-out.
  void WaitForOpen();

 private:
  friend class Singleton<Network>;
  friend class Transfer;
  Network() = default;
  ~Network();

  /// Of libcurl, which takes its time to begin: only for those who ask for something.
  void* Multi();
  void Advance();

  void* multi_ = nullptr;
  std::vector<Transfer*> open_;
  engine::Reachability reachability_ = engine::Reachability::None;
};

}  // namespace engine
