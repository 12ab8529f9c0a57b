#pragma once

#include <cstdint>
#include <map>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// The countdowns of the game. They run on real time, whatever is done to the clock and also while the app is away, and
/// never make up for what was missed: coming back after an hour gives one call.
///
/// For what the game does every so often as long as it runs. A component that waits for its own next step starts a
/// routine; one action after a while is `Timers::After`, and in a form `DelayAction`.
class CDManager : public MonoSingleton<CDManager> {
 public:
  using Id = int64_t;
  /// Hears how many calls are left, this one included; always 0 for an endless countdown.
  using CallBack = engine::Delegate<void(int64_t)>;

  struct CDer {
    int64_t leftTime;  ///< calls to come; 0 is endless
    double lastTime;   ///< of the last look, in seconds since the start
    double endTime;    ///< when it is due
    double interval;   ///< seconds
    CallBack callBack;
  };

  /// Drops all countdowns.
  void Init() { RemoveAllCDer(); }
  /// Calls every `interval` milliseconds, `times` times; 0 is until it is removed. `rightNow` makes the first call at
  /// once, but not for an endless one: whoever wants that calls his update himself.
  Id AddCDer(int64_t times, CallBack callBack, int64_t interval, bool rightNow = false);
  Id AddOnceCDer(int64_t interval, CallBack callBack) { return AddCDer(1, std::move(callBack), interval); }
  /// None once it is over.
  const CDer* GetCDer(Id id) const;
  void RemoveCDer(Id id) { countdowns_.erase(id); }
  void RemoveAllCDer() { countdowns_.clear(); }

  void OnFrame(float seconds) override;

 private:
  void Check(Id id);

  std::map<Id, CDer> countdowns_;
  std::vector<Id> visited_;
  Id serialId_ = 0;
};

}  // namespace game
