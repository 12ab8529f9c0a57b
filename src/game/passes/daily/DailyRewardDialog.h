#pragma once

#include <functional>
#include <memory>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "game/player/rewards/Flight.h"
#include "game/ui/BaseDialog.h"

namespace game {

/// What a film brings once a day: some coins, and two boosters for the levels.
struct DailyReward {
  int coins = 0, booster1 = 0, booster2 = 0;  ///< boosters by their numbers
  std::function<void()> closeAction;          ///< when the player has done with it
  Flight flight;                              ///< the coins, once they are his

  static DailyReward Draw(std::function<void()> closeAction);
};

/// Shows all three.
class DailyRewardView : public BaseDialog {
  PARTS((engine::SceneObject, CoinIcon), (engine::Label, CoinText), (engine::Image, BoosterIcon1),
        (engine::Image, BoosterIcon2))

 protected:
  void Show(const DailyReward& reward);
  void FlyHome(const DailyReward& reward);
};

/// Offers it for a film. Who wants to know when the player has done with it opens it with a reward that he has drawn.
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

/// The film has been seen: it is the player's already, and flies to where it is kept.
class DailyRewardGotDialog : public DailyRewardView {
  CLICKS(TapToGet)

 public:
  /// Gives it now, and shows it.
  static void Give(DailyReward reward);
  static engine::Value Sample();

  void TapToGet();
  void OnClose(bool isShutdown, const engine::Value& userData) override;

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;

 private:
  std::shared_ptr<DailyReward> reward_;
};

/// A gift of the day: gems, a booster that stays a surprise, and half an hour in which no life is lost.
class DailyVipRewardDialog : public BaseDialog {
  PARTS((engine::SceneObject, Item1))
  CLICKS(OnTapToGet)

 public:
  void OnTapToGet();
};

}  // namespace game
