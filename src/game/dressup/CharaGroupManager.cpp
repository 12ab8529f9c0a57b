#include "game/dressup/CharaGroupManager.h"

#include "game/core/StandIn.h"

namespace game {

bool CharaGroupManager::IsWardrobeUnlocked() {
  StandIn();
  return false;
}

void CharaGroupManager::CheckIsNewPlayer() {
  StandIn();
}

bool CharaGroupManager::IsNewPlayer() {
  StandIn();
  return true;
}

void CharaGroupManager::CheckHaveAnyCharaUnlockByChapterID() {
  StandIn();
}

void CharaGroupManager::CheckHaveAnyCharaUnlockWhenChapterFinish() {
  StandIn();
}

bool CharaGroupManager::CheckIsUnlockWardrobeFirst() {
  StandIn();
  return false;
}

}  // namespace game
