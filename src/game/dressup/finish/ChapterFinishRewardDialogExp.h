#pragma once

#include "game/dressup/finish/ChapterFinishSkinCell.h"
#include "game/dressup/wardrobe/EarnedLooks.h"
#include "game/player/rewards/Flight.h"
#include "game/tasks/rewards/ChapterGiftDialog.h"

namespace game {

/// An alternative gift at the end of a chapter: its looks for the wardrobe, some coins, and a while with free lives.
class ChapterFinishRewardDialogExp : public ChapterGiftDialog {
  PARTS((engine::SceneObject, SkinCellParent), (ChapterFinishSkinCell, SkinCell))

 public:
  /// `position` is the place in the world from which the gift flies in.
  static void Open(engine::Vec2 position);

 protected:
  void BeforeScaleAnimation(const engine::Value& userData) override;
  std::vector<TopBarItem> Lifted() const override { return {TopBarItem::Diamonds, TopBarItem::Coins}; }
  void ShowRewards() override;
  void TakeRewards() override;

 private:
  void FlyGifts(const Flight& coins);

  EarnedLooks looks_;
  int count_ = 0;  ///< the number of gifts
};

}  // namespace game
