#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/anim/person/Rig.h"
#include "engine/base/values/Geometry.h"
#include "engine/scene/SceneObject.h"
#include "game/dressup/effects/DressEffect.h"

namespace game {

/// Draws a look, either on a person or as a room whose parts are worn like clothes.
class DressedFigure {
 public:
  /// Adds a figure to the object. `path` is the one in the table of characters, such as "persons/mila" or "rooms/shop".
  static std::unique_ptr<DressedFigure> Make(engine::SceneObject& object, const std::string& path);
  virtual ~DressedFigure() = default;

  /// Returns the skins that are drawn, and the back of each hat. A dress or a shirt that isn't drawn is replaced by
  /// another one, so that nobody stands there undressed. Everything else that is missing is logged and left out.
  static std::vector<std::string> DrawnSkins(const std::vector<std::string>& skins, const engine::Rig& rig);

  virtual bool IsPerson() const = 0;
  /// Wears these skins. `piece` names one that is put on with a little jump and sparkles, or is "".
  virtual void Wear(const std::vector<std::string>& skins, const std::string& piece) = 0;
  /// Plays an animation and returns its length in seconds, or 0 if there is none of that name.
  virtual float Play(const std::string& animation) = 0;
  /// Returns whether a blink is under way.
  virtual bool IsEyeClose() const = 0;
  /// Sets the expression of the face; "" is the usual one.
  virtual void SetFace(const std::string& face) = 0;
  /// Returns places in world coordinates. In a room, they are where `piece` is.
  virtual std::vector<engine::Vec2> PlacesOf(DressSpot spot, const std::string& piece) const = 0;
};

}  // namespace game
