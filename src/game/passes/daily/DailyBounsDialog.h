#pragma once

#include "engine/ui/controls/ScrollView.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/PassRows.h"
#include "game/passes/daily/DailyBonusProxy.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// A day of the calendar, with its present.
class DailyBonusCell : public engine::Component {
  PARTS((engine::SceneObject, Body), (engine::Image, Bg), (engine::SceneObject, Effect), (engine::Label, DateText),
        (engine::Image, Good), (engine::Label, SumTex), (engine::SceneObject, Mask_), (engine::SceneObject, Ok))

 public:
  /// On a new day, the present that waits can be taken.
  void Fresh(const DRMergeDailyBouns& day, DailyBounsState state, bool isNewDay);
};

/// The calendar with a present for each day on which the player comes.
class DailyBounsDialog : public BaseDialog {
  PARTS((engine::ScrollView, DayList), (engine::SceneObject, Content), (engine::SceneObject, Days),
        (DailyBonusCell, Day), (engine::SceneObject, Collect), (engine::Label, Time))
  CLICKS(OnClickCollect)

 public:
  void OnClose(bool isShutdown, const engine::Value& userData) override;
  void OnClickCollect();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  void ShowDays();
  void Update();

  sys_seconds opened_;
};

}  // namespace game
