#pragma once

#include <string>
#include <vector>

#include "game/data/rows/PassRows.h"
#include "game/passes/track/RewardTrack.h"
#include "game/player/saving/BaseProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

struct LevelPassModel {
  FIELDS((std::vector<int>, claimedFreeItems), (std::vector<int>, claimedPayItems), (std::vector<int>, paiedLevels),
         (int, levelPassGuidePhase), (int, guideTurn))
};

/// The level pass. Each merge level has a reward for everybody and one for players who have paid. Packs unlock the paid
/// rewards of some levels at a time.
class LevelPassProxy : public ModelProxy<LevelPassModel, Saving::AtEndOfStep>, public RewardTrack {
 public:
  static constexpr const char* kName = "LevelPassProxy";
  LevelPassProxy();
  /// Puts the packs on sale.
  void OnRegister() override;

  static bool CheckLevelPassActivityOpen();
  /// Returns the first level with a reward to claim, or else the player's own level.
  int GetLevelPassLevel() const;
  bool HasWaitingReward() const;
  bool HasAnyRewardClaimed() const { return !Model().claimedFreeItems.empty() || !Model().claimedPayItems.empty(); }

  // The packs, each of which unlocks some levels

  /// Returns the pack that unlocks `level`, or nullptr.
  const DRLevelPassPayPackConfig* FindPayPackConfig(int level) const;
  static constexpr auto kProductGroup = "LevelPass";
  /// Called when `pack` was bought.
  void UnlockPayItem(const DRLevelPassPayPackConfig& pack);

  // RewardTrack
  int FirstLevel() const override { return 2; }
  int TopLevel() const override;
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int level) const override;
  RewardList Rewards(int level, TrackSide side) const override;
  GrantedRewards Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override { return TLog::ItemInfoSource::LevelPassItem; }
  bool CountsOnes() const override { return true; }

  // The guide: from the home page to the first reward and back

  enum GuidePhase { ToPass, ToReward, ToWayBack, Shown };
  bool IsGuideAt(GuidePhase phase) const;
  /// Whether the guide has led the player there before and needs no words.
  bool KnowsGuide() const { return Model().guideTurn > 0; }
  /// Begins the guide if a new level has a free reward. Returns whether it did.
  bool BeginGuide() const;
  void NextGuide();
  /// Called when the player has gone where the guide leads in `phase`.
  void EndGuide(GuidePhase phase) const;

 private:
  explicit LevelPassProxy(bool returning);
};

inline LevelPassProxy& LevelPass() {
  return *ProxyManager::Get<LevelPassProxy>();
}

}  // namespace game
