#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/values/Geometry.h"
#include "engine/scene/SceneObject.h"
#include "game/dressup/effects/DressEffect.h"

namespace game {

/// What shows a look: somebody of the cast, or a room whose parts are worn like clothes.
class DressedFigure {
 public:
  /// By the path of the table of persons: "persons/mila", "rooms/shop". It becomes a part of the object.
  static std::unique_ptr<DressedFigure> Make(engine::SceneObject& object, const std::string& path);
  virtual ~DressedFigure() = default;

  virtual bool IsPerson() const = 0;
  /// Wears these. One of them may come on with a start and sparkles; "" for none.
  virtual void Wear(const std::vector<std::string>& skins, const std::string& piece) = 0;
  /// Answers how many seconds the animation takes; 0 where there is none of that name.
  virtual float Play(const std::string& animation) = 0;
  /// How they feel about it; "" as always.
  virtual void SetFace(const std::string& face) = 0;
  /// In the world. `piece` is what it is about.
  virtual std::vector<engine::Vec2> PlacesOf(DressSpot spot, const std::string& piece) const = 0;
};

}  // namespace game
