#pragma once

#include "game/dressup/wardrobe/WardrobeLook.h"

namespace game {

/// Whoever is shown in the wardrobe, with what they try on. What they own they wear from then on; anything else goes as
/// soon as something else is tried, and what they wore comes back.
class Fitting {
 public:
  /// Steps on the stage.
  void Begin(int characterId);
  /// Only what they own stays on.
  void Undo();

  void Tap(const DRWardrobe& thing);
  /// It is paid with this step, and worn. False where that is more than the player has: the store is open then.
  bool Buy(const DRWardrobe& thing);

  bool Wears(const DRWardrobe& thing) const { return !Tries(thing) && Look().Has(thing); }
  bool Tries(const DRWardrobe& thing) const { return tried_ == &thing; }

 private:
  WardrobeLook Look() const;
  /// It comes on with a sparkle.
  void Show(const DRWardrobe& thing) const;
  void ShowRoom() const;

  int characterId_ = 0;
  const DRWardrobe* tried_ = nullptr;
};

}  // namespace game
