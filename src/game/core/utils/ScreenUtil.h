#pragma once

#include "engine/ui/Screen.h"

namespace game::ScreenUtil {

/// Whether the screen is taller than 16:9.
constexpr bool IsScreenLowerThan9x16() {
  return engine::screen::kPixels.x * 16 < engine::screen::kPixels.y * 9;
}

}  // namespace game::ScreenUtil
