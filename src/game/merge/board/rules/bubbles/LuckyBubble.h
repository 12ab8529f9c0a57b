#pragma once

#include <optional>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/rules/bubbles/BubbleLuck.h"

/// Comes of a merge and holds what an order waits for: the same kind of thing, but higher.
namespace game::LuckyBubble {

BubbleLuck::Openness IsOpen();
/// Of a merge that made this.
std::optional<MergeBubbleConfig> TryCreateBubble(const DRMergeItem& merged);

}  // namespace game::LuckyBubble
