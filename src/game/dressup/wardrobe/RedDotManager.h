#pragma once

#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

/// The reasons for a dot on a button.
enum class RedDotType {
  story,  ///< the catalog of stories was never opened
  newCharacters,
  newWardrobePart,    ///< any character has something new
  newCharactersId,    ///< this character is new
  newWardrobePartId,  ///< the character shown now has something new for this part
  charmReward,        ///< this character has a charm reward to claim
  newWardrobeId,      ///< this item is new
  newWardrobePartList,
  allcharmReward,
  newWardrobePartList2  ///< this character has something new for one of these parts
};

/// A dot, or the word "new", that is visible while one of its reasons holds.
class RedDotManager : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, Reddot), (engine::Optional<engine::SceneObject>, RedNew))

 public:
  FIELDS((std::vector<RedDotType>, mRedDotTypeList), (int, wardrobePart), (std::vector<int>, wardrobePartList))
  // The character or item that the dot belongs to
  int characterId = 0, wardrobeId = 0;

  void OnCreated() override;
  void OnEnabled() override { Refresh(); }
  void OnDestroyed() override;
  void Refresh();

 private:
  void OnRefreshRedDot(engine::Args&) { Refresh(); }
};

}  // namespace game
