#pragma once

#include <functional>
#include <memory>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/BaseDialog.h"
#include "game/ui/flights/LandingPlace.h"

namespace game {

/// The reward for watching an ad once a day: some coins, and two boosters for the levels. On the home page, gems come
/// in place of the coins.
struct DailyReward {
  int coins = 0, booster1 = 0, booster2 = 0;  ///< boosters are values of CandyBoosterType
  std::function<void()> closeAction;          ///< called when the player has finished with the reward
  Goal money = Goal::Coins;                   ///< whether the coins came as gems
  Flight flight;                              ///< of the money, once it is granted

  static DailyReward Draw(std::function<void()> closeAction);
};

/// Base of the dialogs that show the reward.
class DailyRewardView : public BaseDialog {
  PARTS((engine::SceneObject, CoinIcon), (engine::Label, CoinText), (engine::Image, BoosterIcon1),
        (engine::Image, BoosterIcon2))

 protected:
  void Show(const DailyReward& reward);
  void FlyReward(const DailyReward& reward) const;
};

/// Offers the reward for an ad. To be told when the player has finished with it, open the dialog with a DailyReward
/// whose closeAction is set.
class DailyRewardDialog : public DailyRewardView {
  CLICKS(OnTapToGet, OnTapToClose)

 public:
  void OnTapToGet();
  void OnTapToClose();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  DailyReward reward_;
};

/// Shows the reward after the ad. It is granted already, and flies to where it is kept.
class DailyRewardGotDialog : public DailyRewardView {
  CLICKS(TapToGet)

 public:
  /// Grants `reward` now, and shows it.
  static void Give(DailyReward reward);
  static engine::Value Sample();

  void TapToGet();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<DailyReward> reward_;
};

/// A gift of the day: gems, a random booster, and half an hour in which no life is lost.
class DailyVipRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Item1))
  CLICKS(OnTapToGet)

 public:
  void OnTapToGet();
};

}  // namespace game
