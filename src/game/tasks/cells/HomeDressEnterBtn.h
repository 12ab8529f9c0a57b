#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Button that leads to the looks that the player may change, of a character or a room.
class HomeDressEnterBtn : public engine::Component {
  PARTS((engine::Image, icon))

 public:
  FIELDS((std::string, ClothSprite), (std::string, RoomSprite))

  void RefreshUI();
};

}  // namespace game
