#pragma once

#include <cstdint>
#include <vector>

#include "game/passes/track/RewardTrack.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct BoutiqueDayModel {
  FIELDS((int, startYear), (int, startMonth), (int, startDay),  // of the run; 0 for none
         (int, lastYear), (int, lastMonth), (int, lastDay),     // of the run before
         (int, goldenTicket), (bool, purchased), (std::vector<int>, ClaimedFreeLevels),
         (std::vector<int>, ClaimedPayLevels))
};

/// Seven days on which orders of their own pay tickets, and tickets lead up a track of rewards. None begins any more;
/// one that runs in a saved game goes on to its end.
class BoutiqueDayProxy : public ModelProxy<BoutiqueDayModel, Saving::WithThisStep>, public RewardTrack {
 public:
  static constexpr const char* kName = "BoutiqueDayProxy";
  BoutiqueDayProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  /// It runs, and something can still be won.
  bool HasStarted() const;
  /// Seconds until it is over.
  int64_t GetCountDown() const;
  /// False where none had begun. All that belongs to the run is forgotten.
  bool EndActivity();

  void AddTicket(int count);
  struct Progress {
    int level = 1, tickets = 0, needed = 1;  ///< into the level, and for all of it
  };
  Progress GetBoutiqueDayProgress() const;
  /// The next level, counted from 1, with a reward that can be taken; 0 for none.
  int NextToClaim() const;
  void OnPurchased();

  // The track

  int TopLevel() const override;
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int) const override { return Model().purchased; }
  RewardList Rewards(int level, TrackSide side) const override;
  void Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override { return TLog::ItemInfoSource::BoutiqueDayItem; }
};

inline BoutiqueDayProxy& BoutiqueDay() {
  return *ProxyManager::Get<BoutiqueDayProxy>();
}

}  // namespace game
