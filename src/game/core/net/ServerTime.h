#pragma once

#include <functional>
#include <optional>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

/// The time by the server's clock, which players can't change.
class ServerTime : public engine::Singleton<ServerTime>, public engine::Referable {
 public:
  /// Requests the time. Called when the game starts or returns from the background.
  void RequestServerTS(std::function<void()> onDone = {}, std::function<void()> onFail = {});
  bool SyncServerDataSuccess() const { return known_.has_value(); }
  /// Returns nullopt before the first answer.
  std::optional<sys_seconds> GetServerTimeStamp() const;
  /// Falls back to this machine's clock until the server has answered.
  sys_seconds GetServerOrLocalTimeStamp() const;

 private:
  friend class Singleton<ServerTime>;
  ServerTime() = default;

  /// The server's last answer, and the real time at which it came.
  struct Known {
    sys_seconds time;
    double at;
  };
  std::optional<Known> known_;
};

}  // namespace game
