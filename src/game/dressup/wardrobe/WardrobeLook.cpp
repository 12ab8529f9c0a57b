#include "game/dressup/wardrobe/WardrobeLook.h"

#include <algorithm>

#include "engine/base/values/Contains.h"
#include "game/data/FindRow.h"
#include "game/dressup/wardrobe/EarnedLooks.h"
#include "game/dressup/wardrobe/WardrobeManager.h"
#include "game/dressup/wardrobe/WardrobeParts.h"
#include "game/dressup/wardrobe/WardrobeRecords.h"

namespace game {
namespace {

constexpr int kNothing = 0;

bool AreIncompatible(const DRWardrobe& one, const DRWardrobe& other) {
  return engine::Contains(one.ExclusivePart, other.Part) || engine::Contains(other.ExclusivePart, one.Part);
}

// Returns the part without which this one would leave the character half dressed, or 0.
int OtherHalf(int part) {
  return part == WardrobePartTop ? WardrobePartBottoms : part == WardrobePartBottoms ? WardrobePartTop : 0;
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
  return item.Part == WardrobePartRoom;
}

SkinSlot SlotOf(const DRWardrobe& item) {
  const auto* skin = FindRow<DRSkinList>(item.Id);
  if (skin) return SlotOf(*skin);
  return {static_cast<ChangeSectionType>(item.Type - 1), GetWardrobeTypeBySkinType(item.Part)};
}

bool WardrobeLook::Has(int characterId) {
  return engine::Contains(WardrobeManager::CharmCharacterId, characterId);
}

WardrobeLook WardrobeLook::Of(int characterId) {
  return {characterId, WardrobeManager::Data().characterSkinDict.Get(characterId)};
}

WardrobeLook WardrobeLook::With(const DRWardrobe& item) const {
  WardrobeLook look = *this;
  for (const int part : item.ExclusivePart) look.chosen_[part] = kNothing;
  for (const int part : ExcludedBy(item.Part)) look.chosen_[part] = kNothing;
  look.chosen_[item.Part] = item.Id;
  const int other = OtherHalf(item.Part);
  return other == 0 || look.On(other) ? look : look.Without(other);
}

WardrobeLook WardrobeLook::Without(int part) const {
  WardrobeLook look = *this;
  const DRWardrobe* usual = WardrobeManager::DefaultPartSkin(characterId_, part);
  look.chosen_[part] = usual ? usual->Id : kNothing;
  return look;
}

bool WardrobeLook::Has(const DRWardrobe& item) const {
  return On(item.Part) == &item;
}

std::vector<int> WardrobeLook::ExcludedBy(int part) const {
  std::vector<int> parts;
  for (const auto& [worn, id] : chosen_) {
    const auto* item = FindRow<DRWardrobe>(id);
    if (item && engine::Contains(item->ExclusivePart, part)) parts.push_back(worn);
  }
  return parts;
}

const DRWardrobe* WardrobeLook::On(int part) const {
  constexpr int kNeverDressed = -1;
  const int id = chosen_.Get(part, kNeverDressed);
  const auto* chosen = FindRow<DRWardrobe>(id);
  if (chosen || id == kNothing) return chosen;
  const DRWardrobe* usual = WardrobeManager::DefaultPartSkin(characterId_, part);
  const bool hasRoom = usual && std::none_of(chosen_.begin(), chosen_.end(), [usual](const auto& worn) {
                         const auto* other = FindRow<DRWardrobe>(worn.second);
                         return other && AreIncompatible(*other, *usual);
                       });
  return hasRoom ? usual : nullptr;
}

CharacterModel WardrobeLook::Model() const {
  CharacterModel look{.characID = characterId_};
  for (const DRWardrobe* item : WardrobeManager::DefaultSkin(characterId_)) {
    if (Has(*item)) PutOn(look, *item);
  }
  for (const auto& [part, id] : chosen_) {
    const auto* item = FindRow<DRWardrobe>(id);
    if (item && !IsRoom(*item)) PutOn(look, *item);
  }
  return look;
}

std::string WardrobeLook::Room() const {
  const DRWardrobe* room = On(WardrobePartRoom);
  return room ? room->SkinPathWardrobe : "";
}

}  // namespace game
