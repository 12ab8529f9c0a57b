#pragma once

#include <span>

#include "framework/language/Language.h"

namespace game {

/// A language that the game speaks.
struct SpokenLanguage {
  framework::Language language;
  const char* ownName;  ///< key of what it calls itself
  const char* letters;  ///< which forms of the East Asian letters it writes
  const char* variant;  ///< of the resources
};

namespace Languages {

/// In the order in which they are offered.
std::span<const SpokenLanguage> All();
/// English for one that the game does not speak.
const SpokenLanguage& Of(framework::Language language);
/// The one in use.
const SpokenLanguage& Present();

/// Remembered beyond the run. The texts are another matter: DataFiles::LoadDictionary.
void Use(const SpokenLanguage& language);
/// Of the player, of the device, or English: the first that the game has.
void UseKnown();

}  // namespace Languages
}  // namespace game
