#pragma once

#include <string>
#include <utility>
#include <vector>

#include "game/data/rows/DressRows.h"
#include "game/dressup/slots/SlotRules.h"
#include "game/dressup/wardrobe/WardrobeProxy.h"

namespace game {

/// What a character wears in the wardrobe. Parts that were never dressed there have the character's default items.
class WardrobeLook {
 public:
  /// Returns whether the character has a wardrobe. Looks of story characters are saved in the profile instead.
  static bool Has(int characterId);
  /// Returns the saved look.
  static WardrobeLook Of(int characterId);

  /// Returns the look with that item on, and without what can't be worn with it. A top comes with the default bottoms
  /// if there are none, and bottoms with the default top.
  WardrobeLook With(const DRWardrobe& item) const;
  /// Returns the look with the default item on that part, or with nothing if there is none.
  WardrobeLook Without(int part) const;

  bool Has(const DRWardrobe& item) const;
  /// Returns the parts with an item that can't be worn together with anything on that part.
  std::vector<int> ExcludedBy(int part) const;
  const WardrobeData::Parts& Chosen() const { return chosen_; }
  CharacterModel Model() const;
  /// Returns the picture of the chosen background, or "" for the default one.
  std::string Room() const;

 private:
  WardrobeLook(int characterId, WardrobeData::Parts chosen) : characterId_(characterId), chosen_(std::move(chosen)) {}
  /// Returns what is worn on that part, or nullptr.
  const DRWardrobe* On(int part) const;

  int characterId_;
  WardrobeData::Parts chosen_;
};

/// Returns whether the item costs gems. All others cost coins.
bool CostsGems(const DRWardrobe& item);
/// Returns whether the item is one of the finest. They are only sold for gems, and marked while they are new.
bool IsSpecial(const DRWardrobe& item);
/// Returns whether the item is a background, not something to wear.
bool IsRoom(const DRWardrobe& item);
/// Returns the slot of a look in which the item is worn.
SkinSlot SlotOf(const DRWardrobe& item);

}  // namespace game
