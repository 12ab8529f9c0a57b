#pragma once

#include "game/ui/BaseDialog.h"

namespace game {

/// A word about energy. All that it does is close.
class PowerBuyDialog : public BaseDialog {};

}  // namespace game
