#include "game/tasks/rewards/LateAdReward.h"

#include "game/ui/dialogs/rewards/RewardDialog.h"

namespace game {

void GrantLateAdReward(RewardList plain, float multi) {
  for (Reward& reward : plain) reward.Num = static_cast<int>(multi * static_cast<float>(reward.Num)) - reward.Num;
  std::erase_if(plain, [](const Reward& reward) { return reward.Num == 0; });
  RewardDialog::Open(GrantAll(plain));
}

}  // namespace game
