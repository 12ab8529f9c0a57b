/*
 * Derives the look of a cell from its record once, in Init(); later changes go through lock_
 * without reading the record again.
 */
#include "game/merge/screens/MergeSlot.h"

#include "engine/anim/Motions.h"

namespace game {

void MergeSlot::Init(const Board::Cell& cell) {
  lock_ = !cell.blocked ? Lock::None : cell.blockedLevel > 0 ? Lock::ByLevel : Lock::Plain;
  // Neighbours differ, as on a chessboard: (0, 0) gets cell-b, (1, 0) gets cell-a.
  Ground->SetPicture((cell.x + cell.y) % 2 == 0 ? "cell-b" : "cell-a");
  Locked->SetActive(lock_ == Lock::Plain);
  LockedByLevel->SetActive(lock_ == Lock::ByLevel);
  LockedByLevelText->SetText(engine::ToText(cell.blockedLevel));
}

void MergeSlot::RemoveBlock() {
  lock_ = Lock::None;
  Locked->SetActive(false);
  LockedByLevel->SetActive(false);
}

void MergeSlot::Shake() {
  engine::Motions::Play(lock_ == Lock::Plain ? *Locked : *LockedByLevel, "counterBump");
}

}  // namespace game
