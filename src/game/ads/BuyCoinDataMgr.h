#pragma once

#include <cstdint>
#include <string>

#include "engine/base/run/PerRun.h"
#include "engine/base/values/Fields.h"
#include "game/core/utils/TimeUtils.h"

namespace game {

struct BuyCoinSaveData {
  FIELDS((int, watchADCount), (std::string, nextUpdateTime))
};

/// Counts the rewarded ads watched in the current half hour. Half hours follow each other without gaps from the first
/// one on.
class BuyCoinDataMgr : public engine::Singleton<BuyCoinDataMgr> {
 public:
  void AddWatchAdCnt();
  int GetWatchAdCnt();
  /// Whole seconds until the next half hour. 0 once when it is due.
  int64_t GetLeftTime();
  int64_t GetLeftMinute() { return GetLeftTime() / TimeUtils::MinuteSeconds; }

 private:
  friend class Singleton<BuyCoinDataMgr>;
  BuyCoinDataMgr();

  int64_t SecondsLeft() const;
  void UpdateNextTime();
  void Save() const;

  BuyCoinSaveData saved_;
};

}  // namespace game
