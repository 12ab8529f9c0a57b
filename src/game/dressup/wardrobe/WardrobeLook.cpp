#include "game/dressup/wardrobe/WardrobeLook.h"

#include <algorithm>
#include <iterator>

#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/EarnedLooks.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"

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

bool WardrobeLook::Has(const DRWardrobe& thing) const {
  return chosen_.Get(thing.Part) == thing.Id || HasAsUsual(thing);
}

bool WardrobeLook::HasAsUsual(const DRWardrobe& thing) const {
  if (thing.CharacterID != characterId_ || thing.DefaultSkin == 0) return false;
  return std::none_of(chosen_.begin(), chosen_.end(), [&thing](const auto& chosen) {
    const auto* other = FindRow<DRWardrobe>(chosen.second);
    return other && Exclude(*other, thing);
  });
}

CharacterModel WardrobeLook::Model() const {
  CharacterModel look{.characID = characterId_};
  for (const DRWardrobe* thing : All<DRWardrobe>()) {
    if (HasAsUsual(*thing)) PutOn(look, *thing);
  }
  for (const auto& [part, id] : chosen_) {
    const auto* thing = FindRow<DRWardrobe>(id);
    if (thing && !IsRoom(*thing)) PutOn(look, *thing);
  }
  return look;
}

std::string WardrobeLook::Room() const {
  const auto* room = FindRow<DRWardrobe>(chosen_.Get(kRoom));
  return room ? room->SkinPathWardrobe : "";
}

}  // namespace game
