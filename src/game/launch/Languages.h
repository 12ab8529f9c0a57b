#pragma once

#include <span>

#include "framework/language/Language.h"

namespace game {

/// A language that the game is translated into.
struct GameLanguage {
  framework::Language language;
  const char* ownName;  ///< key of the language's own name
  const char* letters;  ///< selects the regional forms of East Asian characters
  const char* variant;  ///< variant of the resources
};

namespace Languages {

/// Returns the languages in the order in which players see them.
std::span<const GameLanguage> All();
/// Returns English if there is no translation.
const GameLanguage& Of(framework::Language language);
/// Returns the current language.
const GameLanguage& Current();

/// Switches to this language and saves the choice. Load the texts with DataFiles::LoadDictionary.
void Use(const GameLanguage& language);
/// Uses the language that the player has chosen, or else the system's. Falls back to English.
void UsePreferred();

}  // namespace Languages
}  // namespace game
