#pragma once

#include <deque>
#include <string>

#include "engine/base/PerRun.h"
#include "engine/scene/Routine.h"
#include "game/analytics/records/Properties.h"

namespace game {

/// Where records wait: one leaves every fifth step, the oldest first.
class RecordQueue : public engine::Singleton<RecordQueue> {
 public:
  /// Milestones go to the advertisers' service, all others to the host.
  struct Entry {
    std::string name;
    Properties told;
    bool milestone = false;
  };
  /// Test builds and testers leave no traces: what comes while they are on is dropped.
  void Add(Entry entry);

 private:
  friend class Singleton<RecordQueue>;
  RecordQueue();
  ~RecordQueue() = default;

  engine::Routine Run();

  std::deque<Entry> waiting_;
};

}  // namespace game
