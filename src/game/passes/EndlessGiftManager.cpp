#include "game/passes/EndlessGiftManager.h"

#include "game/core/StandIn.h"

namespace game {

bool EndlessGiftManager::IsOpen() {
  StandIn();
  return false;
}

void EndlessGiftManager::OpenDialog(int) {
  StandIn();
}

int64_t EndlessGiftManager::GetCountDown() {
  StandIn();
  return 0;
}

bool EndlessGiftManager::HasFreeGift() {
  StandIn();
  return false;
}

}  // namespace game
