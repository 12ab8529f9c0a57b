#pragma once

#include "game/ui/UGuiForm.h"

namespace game {

/// The heroine in her dressing room, behind the home page.
class UIDressMainForm : public UGuiForm {};

}  // namespace game
