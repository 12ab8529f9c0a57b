#pragma once

#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/passes/track/RewardTrack.h"

namespace game {

class SeasonPass;

/// The levels that the player reaches by collecting stars, and their rewards.
class SeasonLevels : public RewardTrack {
 public:
  explicit SeasonLevels(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  struct Progress {
    int level;               ///< reached so far
    int experience, needed;  ///< earned towards the next level, and needed for it
    bool isTop;
    float Part() const { return isTop ? 1 : static_cast<float>(experience) / static_cast<float>(needed); }
  };
  /// Returns the progress with `exp` stars, or with those that the player has. It begins to count at the first level.
  Progress GetLevelProgress(int exp = 0) const;
  /// Returns the first level with an unclaimed reward, or 1 if all are claimed.
  int NextLevel() const;
  void AddStars(int stars);
  /// Sets the number of stars. For testers.
  void SetExperience(int stars);

  // RewardTrack
  int TopLevel() const override { return rows_.empty() ? 0 : rows_.back()->Level; }
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int level) const override;
  RewardList Rewards(int level, TrackSide side) const override;
  GrantedRewards Claim(int level, TrackSide side) override;
  void AfterClaim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override;

  /// Called when the player has bought the gold row.
  void OnPurchased();
  /// Whether to offer the gold row to a player who has claimed the free reward of `level`.
  bool CheckToPopBuyVIP(int level) const;

  // The rewards of all levels reached, with equal ones added up

  bool CheckHaveRewardCanClaim() const;
  /// Grants everything that is left.
  GrantedRewards TakeLeft();
  /// Returns what only the gold row would give.
  RewardList GoldRowRewards() const;

 private:
  int LevelWith(int stars) const;
  const DRGamepassReward* LevelRow(int level) const;
  void Remember(int level, TrackSide side);

  SeasonPass& pass_;
  std::vector<const DRGamepassReward*> rows_;
};

}  // namespace game
