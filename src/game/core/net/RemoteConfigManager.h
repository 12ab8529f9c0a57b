#pragma once

#include <string>

/// Values that can be changed after the game was released.
namespace game::RemoteConfigManager {

std::string NewVersionDialogShouldShow();
std::string EvaluationShouldShow();
/// 0 means that the purchase guide never appears.
int PurchaseGuideLimit();
constexpr bool NewChapterHasUpadated() {
  return false;
}

}  // namespace game::RemoteConfigManager
