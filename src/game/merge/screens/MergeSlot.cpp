#include "game/merge/screens/MergeSlot.h"

#include <utility>

#include "engine/base/text/Format.h"

namespace game {

bool MergeSlot::Show(const Board::Cell& cell) {
  Ground->SetPicture((cell.x + cell.y) % 2 == 0 ? "cell-b" : "cell-a");
  const bool byLevel = cell.blockedLevel > 0;
  Locked->SetActive(cell.blocked && !byLevel);
  LockedByLevel->SetActive(cell.blocked && byLevel);
  LockedByLevelText->SetText(engine::ToText(cell.blockedLevel));
  return std::exchange(wasLocked_, cell.blocked) && !cell.blocked;
}

}  // namespace game
