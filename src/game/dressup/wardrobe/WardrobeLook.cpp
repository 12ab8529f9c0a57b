#include "game/dressup/wardrobe/WardrobeLook.h"

#include <algorithm>
#include <iterator>

#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"
#include "game/tasks/chapter/EarnedLooks.h"

namespace game {
namespace {

using WardrobeRecords::Contains;

constexpr int kRoom = 301;

bool Exclude(const DRWardrobe& one, const DRWardrobe& other) {
  return one.Part == other.Part || Contains(one.ExclusivePart, other.Part) || Contains(other.ExclusivePart, one.Part);
}

void PutOn(CharacterModel& look, const DRWardrobe& thing) {
  const SkinSlot slot = SlotOf(thing);
  look.SetSkin(slot.section, slot.type, thing.SkinPathWardrobe);
}

}  // namespace

bool CostsGems(const DRWardrobe& thing) {
  constexpr int kInGems = 1;
  return thing.PriceType == kInGems;
}

bool IsSpecial(const DRWardrobe& thing) {
  constexpr int kMostStars = 3;
  return thing.StarLevel == kMostStars;
}

bool IsRoom(const DRWardrobe& thing) {
  return thing.Part == kRoom;
}

SkinSlot SlotOf(const DRWardrobe& thing) {
  const auto* skin = FindRow<DRSkinList>(thing.Id);
  if (skin) return SlotOf(*skin);
  return {static_cast<ChangeSectionType>(thing.Type - 1), GetWardrobeTypeBySkinType(thing.Part)};
}

bool WardrobeLook::Has(int characterId) {
  return Contains({std::begin(WardrobeManager::CharmCharacterId), std::end(WardrobeManager::CharmCharacterId)},
                  characterId);
}

WardrobeLook WardrobeLook::Of(int characterId) {
  return {characterId, WardrobeRecords::Data().characterSkinDict.Get(characterId)};
}

WardrobeLook WardrobeLook::With(const DRWardrobe& thing) const {
  WardrobeLook look(characterId_, {});
  for (const auto& [part, id] : chosen_) {
    const auto* worn = FindRow<DRWardrobe>(id);
    if (worn && !Exclude(*worn, thing)) look.chosen_[part] = id;
  }
  look.chosen_[thing.Part] = thing.Id;
  return look;
}

WardrobeLook WardrobeLook::Without(int part) const {
  WardrobeLook look = *this;
  look.chosen_.Remove(part);
  return look;
}

CharacterModel WardrobeLook::Model() const {
  std::vector<const DRWardrobe*> chosen;
  for (const auto& [part, id] : chosen_) {
    const auto* thing = FindRow<DRWardrobe>(id);
    if (thing && !IsRoom(*thing)) chosen.push_back(thing);
  }
  CharacterModel look{.characID = characterId_};
  for (const DRWardrobe* usual : All<DRWardrobe>()) {
    const bool isHers = usual->CharacterID == characterId_ && usual->DefaultSkin != 0;
    const auto excludes = [usual](const DRWardrobe* thing) { return Exclude(*thing, *usual); };
    if (isHers && std::none_of(chosen.begin(), chosen.end(), excludes)) PutOn(look, *usual);
  }
  for (const DRWardrobe* thing : chosen) PutOn(look, *thing);
  return look;
}

std::string WardrobeLook::Room() const {
  const auto* room = FindRow<DRWardrobe>(chosen_.Get(kRoom));
  return room ? room->SkinPathWardrobe : "";
}

}  // namespace game
