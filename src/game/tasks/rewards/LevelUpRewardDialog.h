#pragma once

#include <deque>
#include <memory>
#include <vector>

#include "engine/base/run/PerRun.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/BaseDialog.h"

namespace game {

class LevelRewardItem : public engine::Component {
  PARTS((engine::Image, icon), (engine::Label, sum))

 public:
  void Fresh(const Reward& reward);
  void FlyReward(const Reward& reward, const Flight& flight);
};

/// Shows the rewards for reaching a merge level.
class LevelUpRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Medal), (engine::Label, Title), (engine::SceneObject, Glow),
        (engine::SceneObject, SuccessEffect), (engine::SceneObject, RewardContent), (LevelRewardItem, RewardItem),
        (engine::SceneObject, ClaimBtn))
  CLICKS(OnClickClaim, OnClickClose)

 public:
  /// Grants the rewards of the merge level that the player has just reached. They are shown later, when the screen is
  /// free.
  static void Give();
  /// Opens the dialog for each level that was not shown yet, one after the other. The end of a chapter and the scene of
  /// a paid task go first.
  static void ShowPending();
  static bool HasPending() { return !waiting_->empty(); }
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
  void OnDepthChanged(int groupDepth, int depthInGroup) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;

  void OnClickClaim();
  void OnClickClose() { Close(); }

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  struct Data {
    int level = 0;
    RewardList rewards;
    std::vector<Flight> flights;
  };
  /// Returns nullptr if nothing is waiting or something else goes first.
  static std::shared_ptr<Data> TakeNext();

  static engine::PerRun<std::deque<std::shared_ptr<Data>>> waiting_;
  std::shared_ptr<Data> shown_;
};

}  // namespace game
