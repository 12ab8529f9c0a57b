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

bool AreIncompatible(const DRWardrobe& one, const DRWardrobe& other) {
  return one.Part == other.Part || Contains(one.ExclusivePart, other.Part) || Contains(other.ExclusivePart, one.Part);
}

void PutOn(CharacterModel& look, const DRWardrobe& item) {
  const SkinSlot slot = SlotOf(item);
  look.SetSkin(slot.section, slot.type, item.SkinPathWardrobe);
}

}  // namespace

bool CostsGems(const DRWardrobe& item) {
  constexpr int kInGems = 1;
  return item.PriceType == kInGems;
}

bool IsSpecial(const DRWardrobe& item) {
  constexpr int kMaxStars = 3;
  return item.StarLevel == kMaxStars;
}

bool IsRoom(const DRWardrobe& item) {
  return item.Part == kRoom;
}

SkinSlot SlotOf(const DRWardrobe& item) {
  const auto* skin = FindRow<DRSkinList>(item.Id);
  if (skin) return SlotOf(*skin);
  return {static_cast<ChangeSectionType>(item.Type - 1), GetWardrobeTypeBySkinType(item.Part)};
}

bool WardrobeLook::Has(int characterId) {
  return Contains({std::begin(WardrobeManager::CharmCharacterId), std::end(WardrobeManager::CharmCharacterId)},
                  characterId);
}

WardrobeLook WardrobeLook::Of(int characterId) {
  return {characterId, WardrobeRecords::Data().characterSkinDict.Get(characterId)};
}

WardrobeLook WardrobeLook::With(const DRWardrobe& item) const {
  WardrobeLook look(characterId_, {});
  for (const auto& [part, id] : chosen_) {
    const auto* worn = FindRow<DRWardrobe>(id);
    if (worn && !AreIncompatible(*worn, item)) look.chosen_[part] = id;
  }
  look.chosen_[item.Part] = item.Id;
  return look;
}

WardrobeLook WardrobeLook::Without(int part) const {
  WardrobeLook look = *this;
  look.chosen_.Remove(part);
  return look;
}

bool WardrobeLook::Has(const DRWardrobe& item) const {
  return chosen_.Get(item.Part) == item.Id || HasByDefault(item);
}

bool WardrobeLook::HasByDefault(const DRWardrobe& item) const {
  if (item.CharacterID != characterId_ || item.DefaultSkin == 0) return false;
  return std::none_of(chosen_.begin(), chosen_.end(), [&item](const auto& chosen) {
    const auto* other = FindRow<DRWardrobe>(chosen.second);
    return other && AreIncompatible(*other, item);
  });
}

CharacterModel WardrobeLook::Model() const {
  CharacterModel look{.characID = characterId_};
  for (const DRWardrobe* item : All<DRWardrobe>()) {
    if (HasByDefault(*item)) PutOn(look, *item);
  }
  for (const auto& [part, id] : chosen_) {
    const auto* item = FindRow<DRWardrobe>(id);
    if (item && !IsRoom(*item)) PutOn(look, *item);
  }
  return look;
}

std::string WardrobeLook::Room() const {
  const auto* room = FindRow<DRWardrobe>(chosen_.Get(kRoom));
  return room ? room->SkinPathWardrobe : "";
}

}  // namespace game
