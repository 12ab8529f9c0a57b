#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/sisters/WD2MergeSave.h"
#include "game/ui/BaseDialog.h"

namespace game {

class WD2MergeLevelUpTaskCell : public engine::Component {
  PARTS((engine::Label, levelText), (engine::Label, coinReward), (engine::Label, dateText), (engine::Image, rewardImg),
        (engine::SceneObject, reachImg))

 public:
  void Show(const LevelUpTask::Step& step);
};

/// Shows the mission for players who came from our other game, and leads back there once it is done.
class WD2MergeDialog : public BaseDialog {
  PARTS((engine::Several<WD2MergeLevelUpTaskCell>, _rewardList), (engine::Label, _rewardText),
        (engine::Label, _toWDText), (engine::Label, _btnText))
  CLICKS(OnOk)

 public:
  void OnOk();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void Show(const LevelUpTask& task);
};

}  // namespace game
