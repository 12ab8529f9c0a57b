#pragma once

#include <cstdint>
#include <map>
#include <memory>
#include <vector>

#include "engine/base/links/Delegate.h"
#include "engine/base/values/Value.h"
#include "game/core/services/MonoSingleton.h"

namespace game {

/// Calls functions at regular intervals for as long as the game runs. Countdowns use real time: they ignore changes to
/// the clock and continue while the app is in the background. Missed calls aren't made up for; after an hour away there
/// is one call.
///
/// In a component, start a routine instead. For a single delayed call use `Timers::After`, or `DelayAction` in a form.
class CDManager : public MonoSingleton<CDManager> {
 public:
  using Id = int64_t;
  /// Receives the number of calls left, including this one; always 0 for an endless countdown.
  using CallBack = engine::Delegate<void(int64_t)>;

  struct CDer {
    int64_t LeftTime;  ///< calls to come; 0 for endless
    double LastTime;   ///< of the previous check, in seconds since the start
    double EndTime;    ///< when the next call is due
    int64_t Interval;  ///< milliseconds
    engine::Delegate<void(int64_t)> CallBack;
    // Called after it, with the caller's own objects. Set them on the record that GetCDer() returns
    engine::Delegate<void(int64_t, const engine::Value&)> CallBackWithObj;
    engine::Delegate<void(int64_t, const engine::Value&, const engine::Value&)> CallBackWith2Obj;
    engine::Value obj, obj2;
  };

  /// Drops all countdowns.
  void Init() { RemoveAllCDer(); }
  /// Calls `callBack` every `interval` milliseconds, `times` times; 0 repeats it until the countdown is removed.
  /// `rightNow` makes the first call at once, except for endless countdowns.
  Id AddCDer(int64_t times, CallBack callBack, int64_t interval, bool rightNow = false);
  Id AddOnceCDer(int64_t interval, CallBack callBack) { return AddCDer(1, std::move(callBack), interval); }
  /// Returns nullptr once the countdown is over.
  CDer* GetCDer(Id id);
  std::vector<Id> GetAllCDer() const;
  void RemoveCDer(Id id) { countdowns_.erase(id); }
  void RemoveAllCDer() { countdowns_.clear(); }

  void OnFrame(float seconds) override;

 private:
  void Check(Id id);

  std::map<Id, std::shared_ptr<CDer>> countdowns_;
  Id serialId_ = 0;
};

}  // namespace game
