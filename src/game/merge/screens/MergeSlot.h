#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"

namespace game {

/// A cell on the screen: its ground and the lock on it.
class MergeSlot : public engine::Component {
  PARTS((engine::Image, Ground), (engine::SceneObject, Locked), (engine::SceneObject, LockedByLevel),
        (engine::Label, LockedByLevelText))

 public:
  /// True when the cell has been opened since the last time.
  bool Show(const Board::Cell& cell);

 private:
  bool wasLocked_ = false;
};

}  // namespace game
