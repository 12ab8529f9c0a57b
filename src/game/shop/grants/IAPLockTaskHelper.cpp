#include "game/shop/grants/IAPLockTaskHelper.h"

#include <algorithm>

#include "game/player/profile/UserProxy.h"
#include "game/player/saving/ProxyManager.h"

namespace game {

bool IAPLockTaskHelper::IsLockItem(int skinId) {
  const std::vector<int>& locked = ProxyManager::Get<UserProxy>()->Model().IAPLockTaskItemIDList;
  return std::find(locked.begin(), locked.end(), skinId) != locked.end();
}

void IAPLockTaskHelper::IAPUnlockTaskItem(int skinId) {
  ProxyManager::Get<UserProxy>()->RemoveIAPLockID(skinId);
}

}  // namespace game
