#pragma once

#include <functional>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/passes/track/RewardTrack.h"

namespace game {

class SeasonPass;

/// The levels that stars bring, and their rewards.
class SeasonLevels : public RewardTrack {
 public:
  explicit SeasonLevels(SeasonPass& pass) : pass_(pass) {}
  void OnRegister();

  struct Progress {
    int level;               ///< that is reached
    int experience, needed;  ///< into the next one, and for all of it
    bool isTop;
    float Part() const { return isTop ? 1 : static_cast<float>(experience) / static_cast<float>(needed); }
  };
  Progress GetLevelProgress() const;
  /// The first with a reward that is there to be taken or to be reached; 1 where all are taken.
  int NextLevel() const;
  void AddStars(int stars);
  /// Testers have so many.
  void SetExperience(int stars);

  // RewardTrack
  int TopLevel() const override { return rows_.empty() ? 0 : rows_.back()->Level; }
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int level) const override;
  RewardList Rewards(int level, TrackSide side) const override;
  void Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override;

  /// The gold row is his.
  void OnPurchased();
  /// Who takes the free reward of that level sees what the gold row has.
  bool CheckToPopBuyVIP(int level) const;

  // Of all levels reached, equal rewards as one

  bool CheckHaveRewardCanClaim() const;
  /// What the player may still take.
  RewardList Left() const;
  /// Remembers that all of it is taken and returns it: give it in the same step.
  RewardList TakeLeft();
  /// What only the gold row would bring.
  RewardList BehindGold() const;

 private:
  const DRGamepassReward* LevelRow(int level) const;
  RewardList Gather(const std::function<bool(int level, TrackSide side)>& which) const;
  void Remember(int level, TrackSide side);
  void AfterClaim(int level, TrackSide side);

  SeasonPass& pass_;
  std::vector<const DRGamepassReward*> rows_;
};

}  // namespace game
