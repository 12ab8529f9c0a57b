#pragma once

#include "game/dressup/CameraManager.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// The page behind the home page: the character being dressed, in their room.
class UIDressMainForm : public UGuiForm {
  PARTS((CameraManager, World))
};

}  // namespace game
