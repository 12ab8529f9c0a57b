#pragma once

#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/ui/layout/Binding.h"
#include "game/core/services/EventManager.h"

namespace game {

/// What a dot on a button may tell of.
enum class RedDotType {
  story,  ///< the catalogue of stories was never opened
  newCharacters,
  newWardrobePart,    ///< anything new, for anybody
  newCharactersId,    ///< this person is new
  newWardrobePartId,  ///< something of this kind, for whoever is shown
  charmReward,        ///< this person has earned something
  newWardrobeId,      ///< this thing is new
  newWardrobePartList,
  allcharmReward,
  newWardrobePartList2  ///< something of these kinds, for this person
};

/// A dot, or the word "new", which shows itself while one of its reasons holds.
class RedDotManager : public engine::Component {
  PARTS((engine::Optional<engine::SceneObject>, Reddot), (engine::Optional<engine::SceneObject>, RedNew))

 public:
  FIELDS((std::vector<RedDotType>, mRedDotTypeList), (int, wardrobePart), (std::vector<int>, wardrobePartList))
  // Whom or what it belongs to
  int characterId = 0, wardrobeId = 0;

  void OnCreated() override;
  void OnEnabled() override { Refresh(); }
  void OnDestroyed() override;
  void Refresh();

 private:
  void OnRefreshRedDot(engine::Args&) { Refresh(); }
};

}  // namespace game
