#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/passes/track/LevelPassAnimatedButton.h"
#include "game/passes/track/RewardTrack.h"

namespace game {

/// A level of a reward track: its number, and the free and the paid rewards on either side.
class PassLevelItem : public engine::Component {
  PARTS((engine::SceneObject, YellowStar), (engine::Label, LevelText1), (engine::SceneObject, BlueStar),
        (engine::Label, LevelText2), (engine::SceneObject, FreeClaimButton), (engine::SceneObject, PayClaimButton),
        (engine::SceneObject, PayUnlockButton), (engine::SceneObject, PayLockIcon), (engine::SceneObject, FreeClaimed),
        (engine::SceneObject, PayClaimed), (engine::Several<engine::Image>, FreeItemIcons),
        (engine::Several<engine::Label>, FreeItemCounts), (engine::Several<engine::Label>, ClaimedFreeItemCounts),
        (engine::Several<engine::Image>, PayItemIcons), (engine::Several<engine::Label>, PayItemCounts),
        (engine::Several<engine::Label>, ClaimedPayItemCounts), (LevelPassAnimatedButton, Take),
        (LevelPassAnimatedButton, TakePay))
  CLICKS(ClaimFree, ClaimPay)

 public:
  void Fresh(RewardTrack& track, int level);
  engine::SceneObject& ClaimButton() const { return *FreeClaimButton; }

  void ClaimFree() { Claim(TrackSide::Free); }
  /// Claims the paid reward, or offers to unlock it.
  void ClaimPay();

 private:
  /// Where the rewards of one side are shown.
  struct Slots {
    const std::vector<engine::Ref<engine::Image>>& icons;
    const std::vector<engine::Ref<engine::Label>>&counts, &claimedCounts;
  };
  void Claim(TrackSide side);
  void ShowRewards(TrackSide side, const Slots& slots);
  /// Centres and enlarges a reward that is alone on the paid side.
  void SetAlone(bool alone);

  RewardTrack* track_ = nullptr;
  int level_ = 0;
  float step_ = 0;  ///< distance between the slots of the paid side; 0 until it is measured
};

}  // namespace game
