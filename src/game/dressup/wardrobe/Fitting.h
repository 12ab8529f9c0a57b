#pragma once

#include <vector>

#include "game/dressup/wardrobe/WardrobeLook.h"

namespace game {

/// Lets the character in the wardrobe try things on. Owned items stay on. Any other item comes off when the next one is
/// tried, and the clothes worn before come back.
class Fitting {
 public:
  /// Brings the character onto the stage.
  void Begin(int characterId);
  /// Takes off an item that the player doesn't own.
  void Undo();

  void Tap(const DRWardrobe& item);
  /// Pays for an item, which is the player's own from now on. Returns false if it wasn't bought. The store opens if the
  /// player can't afford it.
  bool Buy(const DRWardrobe& item);
  /// Puts on an item that was bought. Call it when its price has arrived.
  void Receive(const DRWardrobe& item);

  /// Whether the item was bought and its price still flies. Until then, it looks as if it were only tried on.
  bool IsPaying(const DRWardrobe& item) const;
  bool Owns(const DRWardrobe& item) const;
  bool Wears(const DRWardrobe& item) const { return !TriesOn(item) && Look().Has(item); }
  bool TriesOn(const DRWardrobe& item) const { return tried_ == &item || IsPaying(item); }

 private:
  WardrobeLook Look() const;
  /// Shows the character with the item, which sparkles.
  void Show(const DRWardrobe& item) const;
  void ShowRoom() const;

  int characterId_ = 0;
  const DRWardrobe* tried_ = nullptr;
  std::vector<const DRWardrobe*> paying_;
};

}  // namespace game
