#include "game/dressup/CharaGroupManager.h"

#include "game/core/StandIn.h"

namespace game {

bool CharaGroupManager::IsWardrobeUnlocked() {
  StandIn();
  return false;
}

void CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID() {
  StandIn();
}

bool CharaGroupManager::CheckIsUnlockWardrobeFirst() {
  StandIn();
  return false;
}

}  // namespace game
