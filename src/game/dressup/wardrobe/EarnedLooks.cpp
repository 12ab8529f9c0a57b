/*
 * Works out which wardrobe items the player has earned in past chapters and unlocks them.
 * SendWardrobe goes through the saved looks, loads each past chapter's tasks and lets Of split
 * their items into those worn in that look and the others; the two groups are unlocked with
 * different states. GetWardrobeTypeBySkinType stands apart from this and translates a wardrobe
 * part into a slot type.
 */
#include "game/dressup/wardrobe/EarnedLooks.h"

#include <algorithm>
#include <iterator>

#include "engine/base/text/Numbers.h"
#include "engine/base/values/Contains.h"
#include "game/analytics/experiments/ABTestHelper.h"
#include "game/chapter/ChapterFiles.h"
#include "game/chapter/DressUpSectionModel.h"
#include "game/data/FindRow.h"
#include "game/data/rows/DressRows.h"
#include "game/data/rows/StoryRows.h"
#include "game/dressup/figure/WholeLook.h"
#include "game/dressup/slots/SlotTypes.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeParts.h"
#include "game/player/profile/UserProxy.h"

namespace game {
namespace {

// One table serves both sections: a scarf gives a dress-up type, headwear a make-up type.
constexpr struct {
  int part, type;
} kTypes[] = {
    {WardrobePartDress, DressUpTypeDress},      {WardrobePartBottoms, DressUpTypeTrousers},
    {WardrobePartCoat, DressUpTypeCoat},        {WardrobePartShoes, DressUpTypeShoes},
    {WardrobePartBag, DressUpTypeBag},          {WardrobePartSocks, DressUpTypeSocks},
    {WardrobePartScarf, DressUpTypeScarf},      {WardrobePartBracelet, DressUpTypeBracelet},
    {WardrobePartAccessory, DressUpTypeTie},    {WardrobePartHeadwear, MakeUpTypeHairBand},
    {WardrobePartEarrings, MakeUpTypeEarrings}, {WardrobePartNecklace, MakeUpTypeNecklace},
    {WardrobePartEyeShadow, MakeUpTypeEyelash}, {WardrobePartBlush, MakeUpTypeBask},
    {WardrobePartBrows, MakeUpTypeEyeBrows},    {WardrobePartLipstick, MakeUpTypeLipsticks},
    {WardrobePartLenses, MakeUpTypePupil},      {WardrobePartLashes, MakeUpTypeEyelash},
};

// What is worn in these slots becomes the player's own.
constexpr int kOwnMakeUp[] = {MakeUpTypeHair, MakeUpTypeNecklace, MakeUpTypeEarrings, MakeUpTypePupil,
                              MakeUpTypeHairBand};
// Kept apart from the make-up types because SkinIn needs the section along with the type.
constexpr int kOwnClothes[] = {DressUpTypeShirt,   DressUpTypeTrousers, DressUpTypeShoes,  DressUpTypeDress,
                               DressUpTypeBag,     DressUpTypeBracelet, DressUpTypeCoat,   DressUpTypeGlass,
                               DressUpTypeSocks,   DressUpTypeTie,      DressUpTypeScarf,  DressUpTypeHat,
                               DressUpTypeGoggles, DressUpTypeHandWear, DressUpTypeAddMask};

// Slots missing from the two lists, such as lipsticks, are not looked at, so an item worn there
// normally counts among the others.
std::vector<std::string> SkinsToKeep(const CharacterModel& look) {
  std::vector<std::string> skins;
  for (const int type : kOwnMakeUp) skins.push_back(WholeLook::SkinIn(look, {ChangeSectionType::MakeUp, type}));
  for (const int type : kOwnClothes) skins.push_back(WholeLook::SkinIn(look, {ChangeSectionType::DressUp, type}));
  std::erase(skins, "");
  return skins;
}

}  // namespace

// If a normal task offers 101, 102 and 103, the look wears 101, and 103 has a Show other than 1,
// the result is worn {101} and others {102}. An id offered by two tasks is listed twice.
EarnedLooks EarnedLooks::Of(const std::vector<int>& taskIds, const CharacterModel& look) {
  const std::vector<std::string> skins = SkinsToKeep(look);
  const auto isWorn = [&](const DRWardrobe& item) { return engine::Contains(skins, item.SkinPathStory); };
  EarnedLooks earned;
  for (const int id : taskIds) {
    const DRTaskList* task = FindRow<DRTaskList>(id);
    // Unknown ids and tasks of other types are passed over without an error.
    if (!task || task->TaskType != TaskTypeNormal) continue;
    for (const int skin : task->SkinsArr) {
      const DRWardrobe* row = FindRow<DRWardrobe>(skin);
      if (row && row->Show == 1) (isWorn(*row) ? earned.worn : earned.others).push_back(skin);
    }
  }
  return earned;
}

void EarnedLooks::SendWardrobe() {
  if (!ABTestHelper::Instance().WardrobeEnable()) return;
  const UserModel& user = User().Model();
  // The current chapter's look may still change
  int left = user.CharacterModelList.Count();
  // With as many looks as history entries, the last look belongs to the current chapter and is
  // left out: 5 looks and 5 entries leave 4. With 4 looks and 5 entries, all 4 are used. This
  // relies on the list running in chapter order.
  if (left >= std::ssize(user.StroyLineHistroy)) --left;
  for (const auto& [chapter, look] : user.CharacterModelList) {
    // The count drops before anything can be skipped, so a chapter without a file still uses up
    // its turn. With no looks at all the loop body is never entered.
    if (left-- <= 0) break;
    // A key that isn't a number is read as chapter 0. A chapter whose file can't be loaded is
    // skipped and the later ones still get their turn.
    const auto file = ChapterFiles::LoadTaskData(engine::ParseOr(chapter, 0));
    if (!file) continue;
    const EarnedLooks earned = Of(file->TaskIds(), look);
    // No record is kept here of earlier runs, so the same ids are passed again each time.
    WardrobeManager::UnlockPart(earned.worn, UnlockPartState::Own);
    WardrobeManager::UnlockPart(earned.others, UnlockPartState::None);
  }
}

int GetWardrobeTypeBySkinType(int part) {
  const auto found =
      std::find_if(std::begin(kTypes), std::end(kTypes), [=](const auto& one) { return one.part == part; });
  // A part that the table lacks gives 0, which callers have to tell apart from a real type.
  return found == std::end(kTypes) ? 0 : found->type;
}

}  // namespace game
