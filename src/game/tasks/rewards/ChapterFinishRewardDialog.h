#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/ui/graphics/Image.h"
#include "game/player/rewards/Flight.h"
#include "game/player/rewards/RewardHelper.h"
#include "game/tasks/rewards/ChapterGiftDialog.h"
#include "game/tasks/rewards/SwingingPointer.h"

namespace game {

/// One of the rewards.
class ChapterFinishItem : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, TextCount))

 public:
  void Init(const Reward& reward);
  void SetCount(int count);
  void SetCount(const std::string& count);
  void PlayComeOutAni(float size);
  /// Lets money burst out and fly to its counter.
  void FlyMoney(const Reward& reward, const Flight& flight);
  /// Flies to where items for the board wait.
  void FlyItself();

  const Reward& Cfg() const { return cfg_; }

 private:
  Reward cfg_;
};

/// Finds rewards by their kind. The first three return nullptr if there is none.
namespace ChapterFinishItemHelper {
using Items = std::vector<ChapterFinishItem*>;
ChapterFinishItem* GetGold(const Items& items);
ChapterFinishItem* GetDiamond(const Items& items);
ChapterFinishItem* GetPower(const Items& items);
/// Returns the items for the board.
Items GetItems(const Items& items);
}  // namespace ChapterFinishItemHelper

/// The rewards for a finished chapter. Watching an ad may multiply the gems.
class ChapterFinishRewardDialog : public ChapterGiftDialog {
  PARTS((engine::SceneObject, Items), (ChapterFinishItem, Item), (engine::SceneObject, DiamondChose),
        (SwingingPointer, Pointer_))
  CLICKS(OnClickVideoClaim, OnClickNoThanks)

 public:
  /// Opens the dialog. If the chapter has no rewards, the next story begins at once.
  static void Open(int chapterID);
  static engine::Value Sample();

  void OnInit(const engine::Value& userData) override;

  void OnClickVideoClaim();
  void OnClickNoThanks();

  // For the bot
  bool IsClickDisable() const { return !MayTap() && !DiamondChose->Active(); }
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

  ChapterFinishItemHelper::Items Shown() const;
  void OfferFactor();
  /// Shows the number of gems, multiplied by `factor`.
  void ShowFactor(int factor);
  void OnAdWatched(int factor);
  void CloseChoice(const char* click);
  void AwaitEnd();

  std::shared_ptr<Data> data_;
};

}  // namespace game
