#pragma once

#include "engine/ui/Screen.h"

namespace game::ScreenUtil {

/// Whether the screen is narrower than 9:16.
constexpr bool IsScreenLowerThan9x16() {
  return engine::screen::kPixels.x * 16 < engine::screen::kPixels.y * 9;
}

}  // namespace game::ScreenUtil
