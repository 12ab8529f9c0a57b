#pragma once

#include "game/dressup/CameraManager.h"
#include "game/ui/UGuiForm.h"

namespace game {

/// Whoever is dressed, in their room, behind the home page.
class UIDressMainForm : public UGuiForm {
  PARTS((CameraManager, World))
};

}  // namespace game
