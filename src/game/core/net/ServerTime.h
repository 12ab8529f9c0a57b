#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

#include "engine/base/links/Ref.h"
#include "engine/base/run/PerRun.h"

namespace game {

/// What the server's clock says: nobody can set it.
class ServerTime : public engine::Singleton<ServerTime>, public engine::Referable {
 public:
  /// Asks for it, when the game starts or comes back.
  void RequestServerTS(std::function<void()> onDone = {}, std::function<void()> onFail = {});
  bool SyncServerDataSuccess() const { return known_.has_value(); }
  /// Unix seconds; -1 before the first answer.
  int64_t GetServerTimeStamp() const;
  /// The clock of this machine as long as there is no better one.
  int64_t GetServerOrLocalTimeStamp() const;

  /// Local time in ticks, by the server's clock or, with `useLocalTime`, by that of this machine. When the server must
  /// be asked first, `done` hears it later: 0 if it does not answer.
  void GetRealTime(std::function<void(int64_t)> done, bool useLocalTime);

 private:
  friend class Singleton<ServerTime>;
  ServerTime() = default;

  /// What it said, and when in real time.
  struct Known {
    int64_t unixSeconds;
    double at;
  };
  void Answer(int64_t ticks);

  std::optional<Known> known_;
  std::vector<std::function<void(int64_t)>> waiting_;
};

}  // namespace game
