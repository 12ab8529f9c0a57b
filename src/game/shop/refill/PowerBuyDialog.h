#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// Tells the player about energy. The dialog does nothing but close.
class PowerBuyDialog : public BaseDialog {};

}  // namespace game
