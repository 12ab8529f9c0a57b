#pragma once

#include <string>

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Label.h"
#include "engine/ui/layout/Binding.h"

namespace game {

/// A tab of the page where the player changes the looks of finished tasks. Its icon depends on who is being dressed: a
/// woman, a man or a room.
class TabBarBtn : public engine::Component {
  PARTS((engine::Image, Icon), (engine::Label, Title), (engine::Image, BgImage))

 public:
  FIELDS((std::string, SelectedSprite), (std::string, DeselectSprite), (std::string, ManSelectedSprite),
         (std::string, ManDeselectSprite), (std::string, RoomOfficeSelect), (std::string, RoomOfficeDeselect),
         (std::string, HumanText), (std::string, RoomText))

  void Selected(bool isSelect);
};

}  // namespace game
