#pragma once

#include <cstdint>

#include "engine/base/values/Value.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct PiggyBankModel {
  FIELDS((int64_t, startTime),       // local stamp of when it was first offered; 0 for never
         (int, diamondCount),        // in it
         (bool, firstReward, true),  // the player has not seen it eat yet
         (bool, purchased))
};

/// A pig that eats half of what each task costs, in gems. Whoever buys it gets them all; after two days it is gone.
class PiggyBankProxy : public ModelProxy<PiggyBankModel> {
 public:
  static constexpr const char* kName = "PiggyBankProxy";
  static constexpr int FULL_DIAMOND = 800;
  /// From here on it can be bought.
  static constexpr int kHalf = 500;
  PiggyBankProxy() : ModelProxy(kName) {}
  /// From then on it eats.
  void OnRegister() override;

  /// It is there now. Its two days begin with the first time.
  bool IsOffered();
  bool IsPiggyBankEnabled();
  /// Seconds until it goes.
  int64_t GetCountDown() const;
  bool CanBeBought() const { return Model().diamondCount >= kHalf; }
  bool IsPiggyBankFull() const { return Model().diamondCount >= FULL_DIAMOND; }

  /// As many as still fit in.
  void AddDiamond(int count);
  /// What it has eaten since somebody showed that.
  int AddedDiamond() const { return added_; }
  void SetAddedShown() { added_ = 0; }
  /// It has eaten for the first time, and the player has not seen it.
  bool FirstRewardWaits() { return IsPiggyBankEnabled() && Model().firstReward && added_ > 0; }
  void FirstRewardShown();

  /// It is bought: returns how many gems the player gets, once.
  int Break();

 private:
  void OnTaskFinished(engine::Args& args);

  int added_ = 0;
};

inline PiggyBankProxy& PiggyBank() {
  return *ProxyManager::Get<PiggyBankProxy>();
}

}  // namespace game
