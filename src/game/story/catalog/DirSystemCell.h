#pragma once

#include "game/story/catalog/ChapterCell.h"

namespace game {

struct DRCharacterDirSys;

/// The card of a chapter of the main story.
class DirSystemCell : public ChapterCell {
  PARTS((engine::Optional<engine::Label>, ChapterTxt), (engine::SceneObject, lockHolderSprite),
        (engine::SceneObject, NextOne))

 public:
  /// Shows the chapter as it looks while `present` is the current one.
  void RefreshData(const DRCharacterDirSys& chapter, int present);
  /// Sets the number of the chapter, from 1, if the layout shows it.
  void SetNumber(int number);
  /// Shows below the last chapter that the next one is in the making.
  void SetLast(bool last) { NextOne->SetActive(last); }

  /// Returns the stage of a chapter. A card that only announces a story stays locked.
  static Stage StageOf(const DRCharacterDirSys& chapter, int present);
};

}  // namespace game
