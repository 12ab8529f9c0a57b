#pragma once

#include <vector>

#include "engine/ui/graphics/Image.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/rewards/ChapterGiftDialog.h"
#include "game/tasks/rewards/SpinArea.h"

namespace game {

/// One of the rewards.
class ChapterFinishItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, TextCount))

 public:
  void Init(const Reward& reward);
  void SetCount(int count);
  void PlayComeOutAni(float later);
  /// Lets money burst out and fly to its counter.
  void FlyMoney(const Reward& reward, const Flight& flight);
  /// Flies to where items for the board wait.
  void FlyItself();
};

/// The rewards for a finished chapter. Watching an ad may multiply the gems.
class ChapterFinishRewardDialog : public ChapterGiftDialog {
  PARTS((engine::SceneObject, Items), (ChapterFinishItem, Item), (SpinArea, DiamondChose))

 public:
  /// Opens the dialog. If the chapter has no rewards, the next story begins at once.
  static void Open(int chapterID);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;

  // For the bot

  bool IsClickDisable() const { return !MayTap() && !DiamondChose->Object().Active(); }
  void AutoStoryNextStep();

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  std::vector<TopBarItem> Lifted() const override {
    return {TopBarItem::Energy, TopBarItem::Diamonds, TopBarItem::Coins, TopBarItem::Merge};
  }
  void ShowRewards() override;
  void TakeRewards() override;

 private:
  struct Data {
    int chapter = 0;
    RewardList granted, shown;
  };
  static Data RewardsOf(int chapterID);

  void ShowMultiplied(float factor);
  void OnChosen(bool withAd, float factor);

  std::shared_ptr<Data> data_;
  int factor_ = 1;
};

}  // namespace game
