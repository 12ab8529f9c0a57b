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

/// Returns the slot that a task or a look belongs to.
template <class Row>
SkinSlot SlotOf(const Row& row) {
  return {static_cast<ChangeSectionType>(row.SceneType), row.Type};
}

/// What happens when something is chosen for a slot.
struct SlotRule {
  /// The effects when a skin is tried on (`start`) and when it is kept (`end`).
  struct Mark {
    DressEffect start = DressEffect::None, end = DressEffect::None;
    DressSpot spot = DressSpot::Centre;
    DressEffect alsoAtEnd = DressEffect::None;
  };

  SkinSlot slot;
  Mark mark;
  std::vector<SkinSlot> keptIn;    ///< the slots that hold its skins, if not `slot` itself
  std::vector<SkinSlot> takesOff;  ///< what can't be worn with it
  bool isForGood = false;          ///< what it takes off never comes back, and nothing replaces it

  /// The slot that holds the first skin.
  const SkinSlot& Kept() const { return keptIn.empty() ? slot : keptIn.front(); }
};

/// All rules, in the order in which skins are layered: later ones cover earlier ones.
namespace SlotRules {

const std::vector<SlotRule>& All();
/// Returns the rule of a slot. A slot without a rule just holds its own skin, without any effects.
SlotRule Find(const SkinSlot& slot);

}  // namespace SlotRules

/// A tool at work.
struct ToolStep {
  DressEffect effect;
  DressSpot spot;
  float seconds;  ///< 0 means until the task's animation has ended
  int place = 0;  ///< index among the places of that spot
};
/// Returns the tools that are shown at work, one after the other, before a skin is put on in that slot.
const std::vector<ToolStep>& ToolSteps(const SkinSlot& slot);

}  // namespace game
