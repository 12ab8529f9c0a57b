#pragma once

#include <vector>

#include "game/dressup/effects/DressEffect.h"
#include "game/dressup/slots/SlotTypes.h"
#include "game/player/profile/CharacterModel.h"

namespace game {

/// A place in a look that holds one skin.
struct SkinSlot {
  ChangeSectionType section;
  int type;
  friend bool operator==(const SkinSlot&, const SkinSlot&) = default;
};

/// That of a task or of a look.
template <class Row>
SkinSlot SlotOf(const Row& row) {
  return {static_cast<ChangeSectionType>(row.SceneType), row.Type};
}

/// What happens when something is chosen for a slot.
struct SlotRule {
  /// What sparkles when it is tried on, and when it stays.
  struct Mark {
    DressEffect start = DressEffect::None, end = DressEffect::None;
    DressSpot spot = DressSpot::Centre;
  };

  SkinSlot slot;
  Mark mark;
  std::vector<SkinSlot> keptIn;    ///< the slots of its skins, when that is not its own
  std::vector<SkinSlot> takesOff;  ///< what can't be worn with it
  bool isForGood = false;          ///< that stays away, and nothing comes in its place

  /// Where the first skin is kept.
  const SkinSlot& Kept() const { return keptIn.empty() ? slot : keptIn.front(); }
};

/// All rules, in the order in which what they hold is put on: later ones cover earlier ones.
namespace SlotRules {

const std::vector<SlotRule>& All();
/// A slot without a rule is worn at once, and nothing sparkles.
SlotRule Find(const SkinSlot& slot);

}  // namespace SlotRules

/// A tool at work for some seconds.
struct ToolStep {
  DressEffect effect;
  DressSpot spot;
  float seconds;
  int place = 0;  ///< which of the places that the spot has
};
/// What is done before the skin of such a slot is on.
const std::vector<ToolStep>& ToolSteps(const SkinSlot& slot);

}  // namespace game
