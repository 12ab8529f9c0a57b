#include "game/tasks/rewards/LevelUpRewardDialog.h"

#include "game/core/StandIn.h"

namespace game {

bool LevelUpRewardDialog::ShowWaiting() {
  StandIn();
  return false;
}

}  // namespace game
