#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/rewards/Reward.h"
#include "game/ui/BaseDialog.h"

namespace game {

class LevelRewardItem : public engine::Component {
  PARTS((engine::Image, icon), (engine::Label, sum))

 public:
  void Fresh(const Reward& reward);
};

/// Offers the rewards of a new merge level. Only the claim button grants them: whoever closes the dialog goes without.
/// A player who leaves before answering is asked again. If several levels are new, their offers come one after the
/// other.
///
/// It can be opened with a std::function<void()>, which is called when the dialog has closed.
class LevelUpRewardDialog : public BaseDialog {
  PARTS((engine::Label, Title), (engine::SceneObject, Glow), (engine::SceneObject, SuccessEffect),
        (engine::SceneObject, RewardContent), (LevelRewardItem, RewardItem), (engine::SceneObject, ClaimBtn))
  CLICKS(OnClickClaim, OnClickClose)

 public:
  /// Opens the dialog if rewards are waiting, but not over the celebration at the end of a chapter.
  static void ShowPending();
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OnClickClaim();
  void OnClickClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  /// Records the player's answer and closes the dialog. It opens again for the next new level.
  void Answer();

  RewardList rewards_;
};

}  // namespace game
