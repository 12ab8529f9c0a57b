#pragma once

#include <string>
#include <utility>

#include "game/data/rows/DressRows.h"
#include "game/dressup/slots/SlotRules.h"
#include "game/dressup/wardrobe/WardrobeProxy.h"

namespace game {

/// What somebody of the wardrobe wears: what was chosen for them, and their usual things wherever it leaves room.
class WardrobeLook {
 public:
  /// Persons of the story keep their looks in the profile instead.
  static bool Has(int characterId);
  /// As it is kept.
  static WardrobeLook Of(int characterId);

  /// With that on, and without what can't be worn with it.
  WardrobeLook With(const DRWardrobe& thing) const;
  /// Without what was chosen there.
  WardrobeLook Without(int part) const;

  bool Has(const DRWardrobe& thing) const;
  const WardrobeData::Parts& Chosen() const { return chosen_; }
  CharacterModel Model() const;
  /// The picture of the place where they stand; "" for their usual one.
  std::string Room() const;

 private:
  WardrobeLook(int characterId, WardrobeData::Parts chosen) : characterId_(characterId), chosen_(std::move(chosen)) {}
  /// They always wear it, and nothing that was chosen takes its place.
  bool HasAsUsual(const DRWardrobe& thing) const;

  int characterId_;
  WardrobeData::Parts chosen_;
};

/// Else it costs coins.
bool CostsGems(const DRWardrobe& thing);
/// The finest: only gems buy it, and while it is new it says so.
bool IsSpecial(const DRWardrobe& thing);
/// It is a place where they can stand, not a thing to wear.
bool IsRoom(const DRWardrobe& thing);
/// Where in a look it is worn.
SkinSlot SlotOf(const DRWardrobe& thing);

}  // namespace game
