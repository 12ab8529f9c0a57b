#pragma once

#include <cstdint>
#include <vector>

#include "game/passes/track/RewardTrack.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct BoutiqueDayModel {
  FIELDS((int, startYear), (int, startMonth), (int, startDay),  // of the run; 0 for none
         (int, lastYear), (int, lastMonth), (int, lastDay),     // of the previous run
         (int, goldenTicket), (bool, purchased), (std::vector<int>, ClaimedFreeLevels),
         (std::vector<int>, ClaimedPayLevels))
};

/// An event of seven days. Special orders pay tickets, and tickets lead up a track of rewards. It doesn't begin any
/// more, but a run in a saved game goes on to its end.
class BoutiqueDayProxy : public ModelProxy<BoutiqueDayModel, Saving::AtEndOfStep>, public RewardTrack {
 public:
  static constexpr const char* kName = "BoutiqueDayProxy";
  BoutiqueDayProxy() : ModelProxy(kName) {}
  void OnRegister() override;

  /// Whether the event is running and something can still be won.
  bool HasStarted() const;
  /// Seconds until the run is over.
  int64_t GetCountDown() const;
  /// Ends the run, forgets its state and grants the gift at its end, with everything that the player could still claim.
  /// Returns nothing if there was no run.
  GrantedRewards EndActivity();

  void AddTicket(int count);
  struct Progress {
    int level = 1, tickets = 0, needed = 1;  ///< earned in this level, and needed for all of it
  };
  Progress GetBoutiqueDayProgress() const;
  /// Returns the first level with a reward to claim, counted from 1, or 0.
  int NextToClaim() const;
  void OnPurchased();

  // The track

  int TopLevel() const override;
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int) const override { return Model().purchased; }
  RewardList Rewards(int level, TrackSide side) const override;
  GrantedRewards Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override { return TLog::ItemInfoSource::BoutiqueDayItem; }
};

inline BoutiqueDayProxy& BoutiqueDay() {
  return *ProxyManager::Get<BoutiqueDayProxy>();
}

}  // namespace game
