#pragma once

#include <vector>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/shop/thanks/IAPDataItemModel.h"

namespace game {

/// One step of the daily gifts: a single reward, or a box that shows its contents when it is tapped.
class DailyGiftRewardItem : public engine::Component {
  PARTS((engine::Image, imgReward), (engine::Label, txtRewardNum), (engine::SceneObject, objGou))
  CLICKS(OnRewardClick)

 public:
  void SetRewardData(std::vector<IAPRewardsItem> rewards, bool isTaken);
  void OnRewardClick();

 private:
  std::vector<IAPRewardsItem> rewards_;
};

/// Gifts for ads. Each ad of the day gives a little more than the one before. The next day starts over.
class AdDailyGift : public engine::Component {
  PARTS((engine::Several<DailyGiftRewardItem>, dailyGiftRewardItems), (engine::Image, rectProgress),
        (engine::SceneObject, btnGetGfit), (engine::SceneObject, redDot), (engine::SceneObject, btnTimesOver))
  CLICKS(OnClickGetGift, OnBtnTimesOverClick)

 public:
  /// The rewards of all steps. Their `times` is the step.
  FIELDS((std::vector<IAPRewardsItem>, rewards))

  /// Returns how many gifts the player has taken today.
  static int CurTime();
  /// Starts over on a new day.
  static void UpdateCurTime();
  void RefreshGiftView();
  void OnClickGetGift();
  void OnBtnTimesOverClick();

 private:
  int Steps() const { return static_cast<int>(dailyGiftRewardItems.size()); }
};

}  // namespace game
