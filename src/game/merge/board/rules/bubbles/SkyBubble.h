#pragma once

#include <string>
#include <vector>

#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/rules/bubbles/BubbleLuck.h"

/// Comes when a guest is served and holds what the others wait for: the same kinds of things, but lower.
namespace game::SkyBubble {

BubbleLuck::Openness IsOpen();

using ConfigIds = std::vector<std::string>;  ///< one for each piece
/// `submit` was handed in, `notSubmit` is what the others ask for. At most `maxCount`.
std::vector<MergeBubbleConfig> TryCreateBubble(int orderId, const ConfigIds& submit, const ConfigIds& notSubmit,
                                               int maxCount);

}  // namespace game::SkyBubble
