#pragma once

#include <string>

/// Values that may be decided after the game was made.
namespace game::RemoteConfigManager {

std::string NewVersionDialogShouldShow();
std::string EvaluationShouldShow();
/// 0: the guide to purchases never shows.
int PurchaseGuideLimit();
constexpr bool NewChapterHasUpadated() {
  return false;
}

}  // namespace game::RemoteConfigManager
