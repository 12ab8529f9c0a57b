#pragma once

#include "game/story/catalog/ChapterCell.h"

namespace game {

struct DRCharacterDirSys;

/// A chapter of the main story. One that is done can be read again.
class DirSystemCell : public ChapterCell {
  PARTS((engine::Optional<engine::Label>, ChapterTxt), (engine::SceneObject, lockHolderSprite),
        (engine::SceneObject, NextOne))

 public:
  /// As it stands while `present` is the chapter that is played.
  void RefreshData(const DRCharacterDirSys& chapter, int present);
  /// Its place on the shelf, from 1, where the layout shows it.
  void SetNumber(int number);
  /// Below the last one lies the next, which is being sewn.
  void SetLast(bool last) { NextOne->SetActive(last); }

  /// What the line ends with may be no more than a promise: a card without a story stays locked.
  static Stage StageOf(const DRCharacterDirSys& chapter, int present);
};

}  // namespace game
