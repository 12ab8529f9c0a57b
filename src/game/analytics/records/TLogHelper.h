#pragma once

#include <deque>
#include <string>

#include "game/core/services/MonoSingleton.h"
#include "game/core/utils/Properties.h"

namespace game {

/// Sends records one by one, oldest first: one every fifth frame, or more if the game runs faster. When the game is
/// paused or quits, it sends all of them, because a phone may end a paused game without notice.
class TLogHelper : public MonoSingleton<TLogHelper> {
 public:
  /// Drops the record on test builds and testers' devices. `recordToAppsflyer` sends it to the usage service instead of
  /// the host.
  void Record(std::string path, Properties paramDic, bool recordToAppsflyer);

  void OnFrame(float seconds) override;
  void OnPaused(bool paused) override;
  void OnQuitting() override;

 private:
  struct TLogData {
    std::string path;
    Properties paramDic;
    bool recordToAppsflyer = false;
  };
  static void Deliver(TLogData record);
  void Send(size_t maxCount);

  std::deque<TLogData> dataList_;
};

}  // namespace game
