#pragma once

/// Wardrobe items that are locked until the player buys them.
namespace game::IAPLockTaskHelper {

bool IsLockItem(int itemId);
void IAPUnlockTaskItem(int itemId);
/// Returns the price in gems, which is the same for every item.
constexpr int GetUnlockDiamondCount() {
  return 20;
}

}  // namespace game::IAPLockTaskHelper
