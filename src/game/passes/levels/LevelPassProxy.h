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

/// The pass on which each merge level has a reward for everybody, and one for those who have paid: these are sold for
/// some levels at a time.
class LevelPassProxy : public ModelProxy<LevelPassModel>, public RewardTrack {
 public:
  static constexpr const char* kName = "LevelPassProxy";
  LevelPassProxy();
  /// Its packs can be sold from then on.
  void OnRegister() override;

  static bool CheckLevelPassActivityOpen();
  /// The first with a reward that the player may take, else his own.
  int GetLevelPassLevel() const;
  bool HasWaitingReward() const;

  // What sells some levels. None for one that nothing sells

  const DRLevelPassPayPackConfig* FindPayPackConfig(int level) const;
  static constexpr auto kWare = "LevelPass";
  /// It was bought.
  void UnlockPayItem(const DRLevelPassPayPackConfig& pack);

  // RewardTrack
  int FirstLevel() const override { return 2; }
  int TopLevel() const override;
  int GetReachedLevel() const override;
  bool IsClaimed(int level, TrackSide side) const override;
  bool IsUnlocked(int level) const override;
  RewardList Rewards(int level, TrackSide side) const override;
  void Claim(int level, TrackSide side) override;
  void OfferPaid(int level) override;
  TLog::ItemInfoSource Page() const override { return TLog::ItemInfoSource::LevelPassItem; }
  bool CountsOnes() const override { return true; }

  // The guide: from the home page to the first reward and back

  enum GuidePhase { ToPass, ToReward, ToWayBack, Shown };
  bool IsGuideAt(GuidePhase phase) const;
  /// He was led there before, and needs no words.
  bool KnowsGuide() const { return Model().guideTurn > 0; }
  void NextGuide();
  /// The player went where the guide would have led him.
  void EndGuide(GuidePhase phase) const;

 private:
  explicit LevelPassProxy(bool returning);
};

inline LevelPassProxy& LevelPass() {
  return *ProxyManager::Get<LevelPassProxy>();
}

}  // namespace game
