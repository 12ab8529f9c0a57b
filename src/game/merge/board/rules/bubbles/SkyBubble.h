#pragma once

#include <string>
#include <vector>

#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/rules/bubbles/BubbleLuck.h"

/// A bubble that may come when a guest is served. It holds an item that other guests need: the same type as one just
/// handed in, but of a lower level.
namespace game::SkyBubble {

BubbleLuck::Openness IsOpen();

using ConfigIds = std::vector<std::string>;  ///< one per piece
/// Returns at most `maxCount` bubbles. `submit` was just handed in, `notSubmit` is what the other orders ask for.
std::vector<MergeBubbleConfig> TryCreateBubble(int orderId, const ConfigIds& submit, const ConfigIds& notSubmit,
                                               int maxCount);

}  // namespace game::SkyBubble
