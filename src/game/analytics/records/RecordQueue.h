#pragma once

#include <deque>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Sends records one by one, oldest first: one every fifth frame, or more if the game runs faster. When the game is
/// paused or quits, it sends all of them, because a phone may end a paused game without notice.
class RecordQueue : public MonoSingleton<RecordQueue> {
 public:
  /// Milestones go to the usage service, all other records to the host.
  struct Entry {
    std::string name;
    Properties properties;
    bool milestone = false;
  };
  /// Drops the record on test builds and testers' devices.
  void Add(Entry entry);

  void OnFrame(float seconds) override;
  void OnPaused(bool paused) override;
  void OnQuitting() override;

 private:
  void Send(size_t maxCount);

  std::deque<Entry> waiting_;
};

}  // namespace game
