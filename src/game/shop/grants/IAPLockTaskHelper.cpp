#include "game/shop/grants/IAPLockTaskHelper.h"

#include "engine/base/values/Contains.h"
#include "game/player/profile/UserProxy.h"

namespace game {

bool IAPLockTaskHelper::IsLockItem(int itemId) {
  const std::vector<int>& locked = User().Model().IAPLockTaskItemIDList;
  return engine::Contains(locked, itemId);
}

void IAPLockTaskHelper::IAPUnlockTaskItem(int itemId) {
  User().RemoveIAPLockID(itemId);
}

}  // namespace game
