#include "game/match/PuzzleMatchManager.h"

#include "game/core/StandIn.h"

namespace game {

int PuzzleMatchManager::CurrentLevel() {
  StandIn();
  return 1;
}

}  // namespace game
