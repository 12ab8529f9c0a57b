#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"

namespace game {

/// A cell on the screen, with its background and its lock. The lock may be shown a little longer than the record has
/// it; until it is gone, the cell shows no item.
class MergeSlot : public engine::Component {
  PARTS((engine::Image, Ground), (engine::SceneObject, Wanted), (engine::SceneObject, Locked),
        (engine::SceneObject, LockedByLevel), (engine::Label, LockedByLevelText))

 public:
  void Init(const Board::Cell& cell);

  enum class Lock {
    None,
    Plain,
    ByLevel,  ///< a star opens it once the player reaches its level
    Opening,  ///< the star is on its way
  };
  Lock State() const { return lock_; }
  void Await() { lock_ = Lock::Opening; }
  void RemoveBlock();
  /// Highlights the cell if a guest wants the item in it.
  void UpdateOrdered(bool wanted) { Wanted->SetActive(wanted); }
  /// Shakes the lock to show that it is closed.
  void Shake();

 private:
  Lock lock_ = Lock::None;
};

}  // namespace game
