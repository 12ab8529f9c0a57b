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
  void Fresh(const RewardDialogItemData& reward);
  void FlyHome(const RewardDialogItemData& reward, const Flight& flight);
};

/// What the merge level that was just reached has given.
class LevelUpRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Medal), (engine::Label, Title), (engine::SceneObject, Glow),
        (engine::SceneObject, SuccessEffect), (engine::SceneObject, RewardContent), (LevelRewardItem, RewardItem),
        (engine::SceneObject, ClaimBtn))
  CLICKS(OnClickClaim, OnClickClose)

 public:
  /// The player has just reached his level: what it gives is his now, and shown when there is time.
  static void Give();
  /// Opens for each level that was not shown yet, one after the other. The end of a chapter comes first, and so does
  /// what a paid task shows on the stage.
  static void ShowWaiting();
  static bool IsToCome() { return !waiting_->empty(); }
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;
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
  /// None while something else comes first.
  static std::shared_ptr<Data> TakeNext();

  static engine::PerRun<std::deque<std::shared_ptr<Data>>> waiting_;
  std::shared_ptr<Data> shown_;
};

}  // namespace game
