#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// The time by the server's clock, which players can't change.
class ServerTime : public engine::Singleton<ServerTime>, public engine::Referable {
 public:
  /// Requests the time. Called when the game starts or returns from the background.
  void RequestServerTS(std::function<void()> onDone = {}, std::function<void()> onFail = {});
  bool SyncServerDataSuccess() const { return known_.has_value(); }
  /// Unix timestamp in seconds; -1 before the first answer.
  int64_t GetServerTimeStamp() const;
  /// Falls back to this machine's clock until the server has answered.
  int64_t GetServerOrLocalTimeStamp() const;

  /// Passes the local time in ticks to `done`, by the server's clock or, with `useLocalTime`, by this machine's. If the
  /// server must be asked first, `done` is called later, with 0 if there is no answer.
  void GetRealTime(std::function<void(int64_t)> done, bool useLocalTime);

 private:
  friend class Singleton<ServerTime>;
  ServerTime() = default;

  /// The server's last answer, and the real time at which it came.
  struct Known {
    int64_t unixSeconds;
    double at;
  };
  void Answer(int64_t ticks);

  std::optional<Known> known_;
  std::vector<std::function<void(int64_t)>> waiting_;
};

}  // namespace game
