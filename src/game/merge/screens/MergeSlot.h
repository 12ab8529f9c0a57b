#pragma once

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"
#include "game/merge/board/Board.h"

namespace game {

/// A cell on the screen: its ground and the lock on it. A lock may stay a moment longer than in the record; until it
/// has gone nothing lies here for the player.
class MergeSlot : public engine::Component {
  PARTS((engine::Image, Ground), (engine::SceneObject, Wanted), (engine::SceneObject, Locked),
        (engine::SceneObject, LockedByLevel), (engine::Label, LockedByLevelText))

 public:
  void Init(const Board::Cell& cell);

  enum class Lock {
    None,
    Plain,
    ByLevel,  ///< a star opens it
    Opening,  ///< the star is on its way
  };
  Lock State() const { return lock_; }
  void Await() { lock_ = Lock::Opening; }
  void RemoveBlock();
  /// Somebody waits for what lies here.
  void ShowWanted(bool wanted) { Wanted->SetActive(wanted); }
  /// The lock holds.
  void Shake();

 private:
  Lock lock_ = Lock::None;
};

}  // namespace game
