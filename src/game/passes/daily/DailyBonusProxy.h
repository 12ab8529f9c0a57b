#pragma once

#include <cstdint>
#include <vector>

#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

enum class DailyBounsState { Null, WaitReceive, Received };

struct DailyBounsModel {
  FIELDS((std::vector<DailyBounsState>, DailyBouns, DailyBounsState::WaitReceive),
         (int64_t, LastRefreshTime),  // local stamp of the last present, or of the beginning of this round
         (int, CycleIndex))           // rounds before this one
};

/// A present for each day on which the player comes. A missed day takes nothing away: the next present waits. The day
/// after the last one is for looking forward, and then the round begins anew.
class DailyBonusProxy : public ModelProxy<DailyBounsModel, Saving::WithThisStep> {
 public:
  static constexpr const char* kName = "DailyBounsProxy";
  /// The merge level from which on there are any.
  static constexpr int OpenLevel = 5;
  DailyBonusProxy() : ModelProxy(kName) {}

  /// Nothing has happened today yet.
  bool IsNewDay() const;
  /// A present can be taken now. Begins the next round when it is time.
  bool HasPresent();
  /// The day whose present is next, counted from 0; after the last day, their number.
  int NextDay() const;
  DailyBounsState GetDailyBounsState(int day) const;

  /// False, and nothing has changed, for a day whose present can't be taken now.
  bool ReceiveDailyBouns(int day);
  void Reset();

 private:
  void Stamp();
};

inline DailyBonusProxy& DailyBonus() {
  return *ProxyManager::Get<DailyBonusProxy>();
}

}  // namespace game
