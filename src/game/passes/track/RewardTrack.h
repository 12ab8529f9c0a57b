#pragma once

#include "engine/base/links/Signal.h"
#include "game/analytics/events/FieldEvents.h"
#include "game/player/rewards/RewardDialogItemData.h"

namespace game {

/// The two rewards of each level: one for everybody, and one for those who have paid.
enum class TrackSide { Free, Paid };

/// Levels with rewards, as the player stands on them. PassLevelItem shows one of them and takes the taps.
class RewardTrack {
 public:
  virtual ~RewardTrack() = default;

  /// Something was taken or unlocked.
  engine::Signal<> Changed;

  virtual int FirstLevel() const { return 1; }
  virtual int TopLevel() const = 0;
  virtual int GetReachedLevel() const = 0;
  virtual bool IsClaimed(int level, TrackSide side) const = 0;
  /// The player has paid for the second reward of that level.
  virtual bool IsUnlocked(int level) const = 0;
  virtual RewardList Rewards(int level, TrackSide side) const = 0;

  /// Reached, open to the player and not taken yet.
  bool CanClaim(int level, TrackSide side) const {
    return level <= GetReachedLevel() && level <= TopLevel() && !IsClaimed(level, side) &&
           (side == TrackSide::Free || IsUnlocked(level));
  }

  /// Gives the reward, remembers that in the same step and shows it. Only called for what can be claimed.
  virtual void Claim(int level, TrackSide side) = 0;
  /// Sells what unlocks that level.
  virtual void OfferPaid(int level) = 0;

  /// Where the records say that a thing was looked up.
  virtual TLog::ItemInfoSource Page() const = 0;
  /// Whether a single thing has its "x1", and is no larger than two would be.
  virtual bool CountsOnes() const { return false; }
};

/// What levels of passes give: two lists of ids and counts such as "3,2" and "5,50". What is no count, and what is no
/// thing of the game, is left out.
RewardList TrackRewards(const std::string& ids, const std::string& counts, const RewardDialogItemData& reasons);
RewardList TrackRewards(const std::string& ids, const std::vector<int>& counts, const RewardDialogItemData& reasons);

}  // namespace game
