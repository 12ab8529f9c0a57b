#pragma once

#include <string>
#include <vector>

#include "engine/base/values/Fields.h"
#include "engine/base/values/OrderedMap.h"

namespace game {

/// The sections of a look. Each has its own slots, numbered as in the tables.
enum class ChangeSectionType { DressUp, MakeUp, Room, Furniture, Fashion };

/// What a character wears, and the room around them.
struct CharacterModel {
  using Slots = engine::OrderedMap<int, std::string>;

  FIELDS((int, characID, 1), ((engine::OrderedMap<int, Slots>), skins),  // by section, then slot
         (int, RestaurantType), (std::string, DinnerScenesSkin), (std::string, DinnerRoseSkin),
         (std::string, DinnerWineSkin), (std::string, DinnerCandleSkin), (int, pumkinShapeType),
         (std::string, pumkinShapeSkin), (std::string, pumkinLightSkin),
         (std::vector<std::string>, cacheSpecialSpineSkinList),
         (std::vector<std::string>, cacheSpecialClickSpineSkinList), (std::vector<int>, needRemoveUnderTakeDressType),
         (std::vector<int>, needRemoveUnderTakeMakeUpType), (std::vector<std::string>, needRemoveSkins))

  /// Returns "" for an empty slot.
  std::string Skin(ChangeSectionType section, int slot) const;
  /// An empty path clears the slot.
  void SetSkin(ChangeSectionType section, int slot, const std::string& path);
  /// Returns what was booked for dinner: the place, then what lies on the table.
  std::vector<std::string> DinnerSkins() const;
  /// Removes everything in one section. Accessories such as jewellery and bags stay on, unless `withOrnaments` is set.
  void ClearSection(ChangeSectionType section, bool withOrnaments);
};

}  // namespace game
