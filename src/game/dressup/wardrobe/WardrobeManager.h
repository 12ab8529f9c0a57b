#pragma once

#include <cstdint>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/wardrobe/WardrobeProxy.h"

/// What hangs in the wardrobes, what of it is worn, and how much charm it gives. Persons and parts are the numbers of
/// the table "Wardrobe", in which a thing is a row. Every change is saved and told with the step that makes it.
namespace game::WardrobeManager {

/// Who has charm; 0 stands for all of them together.
inline constexpr int CharmCharacterId[] = {0, 23, 24, 25, 26, 27, 28, 29, 30};

/// Who is shown now.
int ShowCharcterId();
void SetShowCharcterId(int characterId);

// Things

/// They hang there from now on, for sale or as the player's own. Those that hang there already stay as they are.
void UnlockPart(const std::vector<int>& unlockList, UnlockPartState state);
bool HasWardrobeId(int id);
UnlockPartState GetUnlockPartState(int id);
/// Since when it hangs there, in Unix seconds; 0 for one that doesn't.
int64_t GetWardrodeTime(int id);
/// What hangs there is the player's own from now on.
void UpdatePartOwnState(int id);
/// Counts a purchase. Whoever gets the thing may have something to say about it.
void PurchaseSkin(const DRWardrobe& data);
void LockPart(int id);

/// What can be seen there, in the order in which it came.
std::vector<const DRWardrobe*> GetPartByWardrobeType(int characterId, int part, bool onlyOwned);

// Wearing

/// Takes off what can't be worn with it. A `skinId` of 0 brings back what is worn there as always.
void RecordCharacterSkin(int characterId, int part, int skinId);

// Persons

/// They may be dressed from now on, and come in what they wore in the story. For whoever could be before, what has come
/// into the table since is hung up.
void UnlockCharacters(int id);
bool IsUnlockCharacters(int id);
/// Somebody may be dressed.
bool HasCharacters();

// Charm

struct CharacterCharmData {
  int id = 0;
  int level = 0;
  int value = 0;     ///< needed for the next level or, after the last one, for that
  int nowValue = 0;  ///< what they have
  /// Of the way to `value`, from 0 to 1.
  float Progress() const;
};
int GetCharacterCharm(int characterId);
CharacterCharmData CharmLevel(int characterId);
void AddTempCharm(int characterId, int charm);

/// The reward of that level is taken: mark it in the step that gives it.
void RecordCharmReward(int characterId, int level);
bool CheckCharmRewardIsHaveGot(int characterId, int level);
/// Their charm has earned something that was not taken.
bool CheckHaveAnyCharmRewardCanGet(int characterId);

// What the player has not looked at yet

bool HasNewCharacters();
bool IsNewCharacter(int characterId);
void RemoveCharaRedData(int characterId);
/// Things of one kind, or of any.
bool HasNewThings(int characterId, int part);
bool HasNewThings();
/// The shown person's things of that kind have been seen.
void RemoveSkinRedData(int part);
bool GetRedDotWardrobeId(int id);
void RemoveWardrobePartInfo(int id);

}  // namespace game::WardrobeManager
