#pragma once

#include <functional>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/wheels/PrizeWheel.h"
#include "game/passes/wheels/WheelLamps.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// A field of the wheel.
class LuckyWheelItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, NumTxt))

 public:
  void Fresh(const DRLuckyWheel& row) const;
  const engine::Image& Picture() const { return *Icon; }
};

/// The lucky wheel. The prize is granted when the wheel begins to turn, whatever happens to the dialog.
class LuckyWheelDialog : public BaseDialog {
  PARTS((PrizeWheel, Spin1), (engine::Several<LuckyWheelItem>, Fields), (engine::SceneObject, Pointer),
        (WheelLamps, Rim), (engine::SceneObject, SpinBtn), (engine::SceneObject, SpinFree),
        (engine::SceneObject, SpinAd), (engine::SceneObject, SpinCdObj), (Countdown, SpinCdTxt),
        (engine::Label, TipsText), (engine::Label, TimerTxt))
  CLICKS(OnClickSpin)

 public:
  void OnInit(const engine::Value& userData) override;
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  /// Does nothing while the wheel turns.
  void Close(bool ignoreCloseAnima = false) override;

  void OnClickSpin();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  const LuckyWheelItem& FieldOf(const DRLuckyWheel& row) const { return *Fields[row.RewardIndex % Fields.size()]; }
  void Refresh();
  void Update();
  void ShowCooldown();
  void WatchAdForSpin();
  void Spin();
  engine::Routine Celebrate(const LuckyWheelItem& field);
  void ShowPrize();

  std::function<void()> showPrize_;  ///< shows the prize that was granted; null while the wheel rests
  int shownSpins_ = 0;               ///< spins left, as shown
  sys_seconds opened_;
};

}  // namespace game
