#pragma once

#include <deque>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Where records wait: one leaves every fifth step, the oldest first. As many more as the game runs faster, and all
/// that wait when it ends or rests: a phone may end it then without a word.
class RecordQueue : public MonoSingleton<RecordQueue> {
 public:
  /// Milestones go to the advertisers' service, all others to the host.
  struct Entry {
    std::string name;
    Properties told;
    bool milestone = false;
  };
  /// Test builds and testers leave no traces: what comes while they are on is dropped.
  void Add(Entry entry);

  void OnFrame(float seconds) override;
  void OnPaused(bool paused) override;
  void OnQuitting() override;

 private:
  void Send(size_t most);

  std::deque<Entry> waiting_;
};

}  // namespace game
