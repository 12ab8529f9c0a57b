#include "game/shop/grants/IAPLockTaskHelper.h"

#include <algorithm>

#include "game/player/profile/UserProxy.h"

namespace game {

bool IAPLockTaskHelper::IsLockItem(int itemId) {
  const std::vector<int>& locked = User().Model().IAPLockTaskItemIDList;
  return std::find(locked.begin(), locked.end(), itemId) != locked.end();
}

void IAPLockTaskHelper::IAPUnlockTaskItem(int itemId) {
  User().RemoveIAPLockID(itemId);
}

}  // namespace game
