#pragma once

#include <cstdint>

#include "engine/base/values/Value.h"
#include "game/core/utils/TimeUtils.h"
#include "game/player/rewards/Flight.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct PiggyBankModel {
  FIELDS((local_seconds, startTime),  // when it was first offered; 0 for never
         (int, diamondCount),         // gems in it
         (bool, firstReward, true),   // the player has yet to see it fill
         (bool, purchased))
};

/// A piggy bank that collects gems, a tenth of what each task costs. Buying it gives the player all of them. It
/// disappears after two days.
class PiggyBankProxy : public ModelProxy<PiggyBankModel> {
 public:
  static constexpr const char* kName = "PiggyBankProxy";
  static constexpr int FULL_DIAMOND = 800;
  /// The number of gems from which on it can be bought.
  static constexpr int kHalf = 500;
  PiggyBankProxy();
  /// Starts to collect gems from finished tasks.
  void OnRegister() override;

  /// Whether the piggy bank is offered now. The first offer starts its two days.
  bool OnPiggyBankShown();
  bool IsPiggyBankEnabled();
  /// Seconds until the piggy bank disappears.
  int64_t GetCountDown() const;
  bool CanBeBought() const { return Model().diamondCount >= kHalf; }
  bool IsPiggyBankFull() const { return Model().diamondCount >= FULL_DIAMOND; }

  /// Adds `count` gems, or as many as still fit.
  void AddDiamond(int count);
  /// Returns the gems that the last task has added, until they are shown.
  int AddedDiamond() const { return added_; }
  void SetAddedShown() { added_ = 0; }
  /// Whether the first gems have fallen in and the player has yet to see that.
  bool FirstRewardWaits() { return IsPiggyBankEnabled() && Model().firstReward && added_ > 0; }
  void FirstRewardShown();

  /// Marks the piggy bank as bought and grants its gems. Returns nothing if it was bought before.
  GrantedRewards OnPiggyBankPurchased();

 private:
  explicit PiggyBankProxy(bool returning);
  void OnTaskFinished(engine::Args& args);

  int added_ = 0;
};

inline PiggyBankProxy& PiggyBank() {
  return *ProxyManager::Get<PiggyBankProxy>();
}

}  // namespace game
