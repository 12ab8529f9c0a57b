#pragma once

/// Skins of tasks that only a purchase opens.
namespace game::IAPLockTaskHelper {

/// In gems, for each of them.
constexpr int GetUnlockDiamondCount() {
  return 20;
}
bool IsLockItem(int skinId);
void IAPUnlockTaskItem(int skinId);

}  // namespace game::IAPLockTaskHelper
