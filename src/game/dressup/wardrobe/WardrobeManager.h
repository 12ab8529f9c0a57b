#pragma once

#include <cstdint>
#include <vector>

#include "game/core/utils/TimeUtils.h"
#include "game/data/rows/DressRows.h"
#include "game/dressup/wardrobe/WardrobeProxy.h"

/// The rules of the wardrobe: which items it has, what each character wears, and how much charm that gives. Characters,
/// parts and items have the numbers of the table "Wardrobe", where each row is an item. Every change is saved and
/// announced in the step that makes it.
namespace game::WardrobeManager {

/// The characters who have charm. 0 stands for all of them together.
inline constexpr int CharmCharacterId[] = {0, 23, 24, 25, 26, 27, 28, 29, 30};

/// The character that is shown now.
int ShowCharcterId();
void SetShowCharcterId(int characterId);

// Items

/// Adds items to the wardrobe, for sale or as the player's own. Items that are already there stay as they are.
void UnlockPart(const std::vector<int>& unlockList, UnlockPartState state);
bool HasWardrobeId(int id);
UnlockPartState GetUnlockPartState(int id);
/// Returns when the item was added, or TimeUtils::kNever if it isn't there.
sys_seconds GetWardrodeTime(int id);
/// Makes an item that was added before the player's own, and announces it.
void UpdatePartOwnState(int id);
/// Does the same, but announces nothing yet.
void RecordPurchasePart(int id);
/// Counts a purchase. The character who gets the item may comment on it.
void PurchaseSkin(const DRWardrobe& data);
void LockPart(int id);

/// Returns the visible items of a part, in the order in which they were added.
std::vector<const DRWardrobe*> GetPartByWardrobeType(int characterId, int part, bool onlyOwned);

// Wearing

/// Puts an item on and takes off what can't be worn with it. A `skinId` of 0 brings back the part's default item.
void RecordCharacterSkin(int characterId, int part, int skinId);
/// Returns the ids of what is recorded as worn, with a 0 for each empty part.
std::vector<int> GetChartacterSkinList(int characterId);
/// Returns the parts that would be taken off if that item were put on.
std::vector<int> ExclusivePartBylock(int characterId, int part, int skinId);

/// Returns the item that a character wears on that part when nothing else is chosen, or nullptr.
const DRWardrobe* DefaultPartSkin(int characterId, int part);
std::vector<const DRWardrobe*> DefaultSkin(int characterId);
/// Returns the items in which a character appears as a silhouette.
std::vector<const DRWardrobe*> ShadowSkin(int characterId);

// Persons

/// Lets the player dress that character, who first wears the clothes from the story. They own their plain clothes, and
/// the finest items are offered to them.
void UnlockCharacters(int id);
bool IsUnlockCharacters(int id);
/// Returns whether the player can dress anybody.
bool HasCharacters();

// Charm

struct CharacterCharmData {
  int id = 0;
  int level = 0;
  int value = 0;     ///< needed for the next level, or for the last one once that is reached
  int nowValue = 0;  ///< the charm they have
  /// Returns the progress towards `value`, from 0 to 1.
  float Progress() const;
};
int GetCharacterCharm(int characterId);
/// Returns the rewards of a character's levels, or nullptr if they have no charm.
CharmData* GetCharmDatas(int characterId);
/// Adds a record for everybody who has charm, and a state for each of their levels.
void InitCharmData();
CharacterCharmData CharmLevel(int characterId);
void AddTempCharm(int characterId, int charm);

/// Marks the reward of that level as claimed. Call it in the step that gives the reward.
void RecordCharmReward(int characterId, int level);
bool CheckCharmRewardIsHaveGot(int characterId, int level);
/// Returns whether the character's charm has earned a reward that wasn't claimed yet.
bool CheckHaveAnyCharmRewardCanGet(int characterId);

// What the player has not looked at yet

bool HasNewCharacters();
bool IsNewCharacter(int characterId);
void RemoveCharaRedData(int characterId);
/// Return whether there are new items, either for one part of a character or for anybody.
bool GetRedDotWardrobePart(int characterId, int part);
bool HasNewItems();
/// Marks the new items of that part as seen, for the character that is shown.
void RemoveSkinRedData(int part);
bool GetRedDotWardrobeId(int id);
void RemoveWardrobePartInfo(int id);

}  // namespace game::WardrobeManager
