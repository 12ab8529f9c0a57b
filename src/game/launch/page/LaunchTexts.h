#pragma once

#include <string>

namespace game {

/// The texts of the launch page, which opens before the language files are loaded. Spaces at their ends separate the
/// pieces of the consent.
struct LaunchTexts {
  const char* policyText[5];
  const char *loadingText, *playText, *feedBack;

  /// Returns nullptr for a language that has none. A single text that is missing is "".
  static const LaunchTexts* InCurrentLanguage();
};

}  // namespace game
