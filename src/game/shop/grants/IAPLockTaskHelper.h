#pragma once

/// Things in the wardrobe that wait for a purchase.
namespace game::IAPLockTaskHelper {

bool IsLockItem(int itemId);
void IAPUnlockTaskItem(int itemId);
/// In gems, whatever the thing is.
constexpr int GetUnlockDiamondCount() {
  return 20;
}

}  // namespace game::IAPLockTaskHelper
