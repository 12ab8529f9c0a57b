#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// Leads to the looks that can be chosen anew, of a person or of a room.
class HomeDressEnterBtn : public engine::Component {
  PARTS((engine::Image, icon))

 public:
  FIELDS((std::string, ClothSprite), (std::string, RoomSprite))

  void RefreshUI();
};

}  // namespace game
