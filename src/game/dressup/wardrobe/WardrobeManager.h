#pragma once

#include <vector>

namespace game {

enum class UnlockPartState { None, Own };

}  // namespace game

/// What the persons of the wardrobe have to wear, and what of it is new.
namespace game::WardrobeManager {

/// Who has charm; 0 stands for all of them together.
inline constexpr int CharmCharacterId[] = {0, 23, 24, 25, 26, 27, 28, 29, 30};
/// Who is shown now.
int ShowCharcterId();

/// These rows are on sale now, or the player's own. False when nobody keeps that.
bool UnlockPart(const std::vector<int>& unlockList, UnlockPartState state);

/// Somebody can be dressed.
bool HasCharacters();
/// This one can.
bool IsUnlockCharacters(int characterId);

// What the player has not looked at yet

bool HasNewCharacters();
bool IsNewCharacter(int characterId);
/// Things of one kind, or of any.
bool HasNewThings(int characterId, int wardrobePart);
bool HasNewThings();
bool GetRedDotWardrobeId(int wardrobeId);

/// Her charm has earned something that was not taken.
bool CheckHaveAnyCharmRewardCanGet(int characterId);

}  // namespace game::WardrobeManager
