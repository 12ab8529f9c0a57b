#pragma once

#include <string>

#include "engine/base/links/Signal.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/orders/bar/SmallSideCard.h"
#include "game/orders/daily/DailyChallenge.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/widgets/Countdown.h"

namespace game {

/// One of the day's goals.
class OrderDailyChallengeItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Description), (engine::Image, Slider), (engine::Label, ProgressText),
        (engine::SceneObject, DoneObj))

 public:
  void Fresh(DailyChallenge::DailyChallengeType goal);
};

/// The day's three goals and the coins for all three.
class OrderDailyChallenge : public BaseDialog {
  PARTS((engine::Label, RewardText), (Countdown, CountDownText), (engine::Image, DoneSlider), (engine::Label, DoneText),
        (engine::Several<OrderDailyChallengeItem>, Items))

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
};

/// The challenge's card beside the guests. It shows the progress, and pays once all goals are reached.
class OrderDailyChallengeCon : public SmallSideCard {
  PARTS((engine::Label, RewardText))
  CLICKS(OnClick)

 public:
  /// Sent when the player takes the coins. The bar takes no taps until it changes.
  engine::Signal<> Paid;

  void Fresh() override;
  void OnClick();

 private:
  engine::Routine Leave();

  bool wasFinished_ = false, isPaid_ = false;
};

}  // namespace game
