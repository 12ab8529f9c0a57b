#pragma once

#include "game/story/catalog/ChapterCell.h"

namespace game {

struct DRCharacterDirSys;

/// The card of a chapter of the main story. Below the last one stands that the next one is in the making.
class DirSystemCell : public ChapterCell {
  PARTS((engine::Optional<engine::Label>, ChapterTxt), (engine::SceneObject, LockHolderSprite),
        (engine::SceneObject, NextOne))

 public:
  /// Shows the chapter as it looks while `present` is the current one. `isEndChapter` keeps it locked in any case.
  void RefreshData(const DRCharacterDirSys& chapter, int present, bool isEndChapter);

 protected:
  bool CanPlay() const override { return !isAwaited_; }

 private:
  void ShowNumber(const DRCharacterDirSys& chapter);

  bool isAwaited_ = false;  ///< this is the player's chapter, but it isn't written yet
};

}  // namespace game
