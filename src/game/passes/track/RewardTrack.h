#pragma once

#include <functional>

#include "engine/base/links/Signal.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/rewards/Flight.h"

namespace game {

/// Each level has two rewards: one for everybody, and one for players who have paid.
enum class TrackSide { Free, Paid };

/// The levels of a pass with their rewards, and the player's progress. PassLevelItem shows a level and handles taps on
/// it.
class RewardTrack {
 public:
  virtual ~RewardTrack() = default;

  /// Emitted when a reward was claimed or unlocked.
  engine::Signal<> Changed;

  virtual int FirstLevel() const { return 1; }
  virtual int TopLevel() const = 0;
  virtual int GetReachedLevel() const = 0;
  virtual bool IsClaimed(int level, TrackSide side) const = 0;
  /// Whether the player has paid for the second reward of `level`.
  virtual bool IsUnlocked(int level) const = 0;
  virtual RewardList Rewards(int level, TrackSide side) const = 0;

  /// Whether the level is reached, and its reward unlocked but not claimed yet.
  bool CanClaim(int level, TrackSide side) const {
    return level >= FirstLevel() && level <= GetReachedLevel() && level <= TopLevel() && !IsClaimed(level, side) &&
           (side == TrackSide::Free || IsUnlocked(level));
  }

  /// Returns everything that the player can still claim. Equal rewards are added up.
  RewardList Left() const;

  /// Grants the reward and records that in the same step. Requires that CanClaim() is true.
  virtual GrantedRewards Claim(int level, TrackSide side) = 0;
  /// Called when the player has seen a reward that they have claimed.
  virtual void AfterClaim(int /*level*/, TrackSide /*side*/) {}
  /// Offers to buy what unlocks `level`.
  virtual void OfferPaid(int level) = 0;

  /// The page that analytics names when an item is looked up here.
  virtual TLog::ItemInfoSource Page() const = 0;
  /// Whether a single item is labelled "x1".
  virtual bool CountsOnes() const { return false; }

 protected:
  /// Adds up some of the rewards of the levels reached.
  RewardList Gather(const std::function<bool(int level, TrackSide side)>& which) const;
};

/// Creates the rewards of a level from two lists of ids and counts, such as "3,2" and "5,50". Entries with an invalid
/// count or an unknown item are left out.
RewardList ParseRewards(const std::string& ids, const std::string& counts, const Reward& reasons);
RewardList ParseRewards(const std::string& ids, const std::vector<int>& counts, const Reward& reasons);

}  // namespace game
