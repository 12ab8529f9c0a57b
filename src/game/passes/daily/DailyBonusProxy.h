#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/player/rewards/Flight.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

enum class DailyBounsState { Null, WaitReceive, Received };

struct DailyBounsModel {
  FIELDS((std::vector<DailyBounsState>, DailyBouns, DailyBounsState::WaitReceive),
         (local_seconds, LastRefreshTime),  // of the last present, or of the start of this round
         (int, CycleIndex))                 // rounds before this one
};

/// A present for each day on which the player comes. Missed days take nothing away. After the last present comes a day
/// without one, and then the round starts over.
class DailyBonusProxy : public ModelProxy<DailyBounsModel, Saving::AtEndOfStep> {
 public:
  static constexpr const char* kName = "DailyBounsProxy";
  /// The merge level from which on there are presents.
  static constexpr int OpenLevel = 5;
  DailyBonusProxy() : ModelProxy(kName) {}

  /// Whether no present was taken today yet.
  bool IsNewDay() const;
  /// Days count from 0. The list of days grows when the first day after it is asked for.
  DailyBounsState GetDailyBounsState(int day);
  void SetDailyBounsState(int day, DailyBounsState state);
  /// Returns the first day in that state, or 0 if there is none.
  int GetIndexByState(DailyBounsState state) const;

  /// Grants the present of `day`. Returns nullopt and changes nothing if it can't be taken now.
  std::optional<GrantedRewards> ReceiveDailyBouns(int day);
  void Reset();

 private:
  /// Whether the list of days has `day`. Logs an error if not.
  bool HasDay(int day) const;
  void Stamp();
};

inline DailyBonusProxy& DailyBonus() {
  return *ProxyManager::Get<DailyBonusProxy>();
}

}  // namespace game
