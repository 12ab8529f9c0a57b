#pragma once

#include <optional>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/MergeBubbleConfig.h"
#include "game/merge/board/rules/bubbles/BubbleLuck.h"

/// A bubble that may come with a merge. It holds an item that an order needs: the same type as the merged one, but of a
/// higher level.
namespace game::LuckyBubble {

BubbleLuck::Openness IsOpen();
/// `merged` is the item that the merge made.
std::optional<MergeBubbleConfig> TryCreateBubble(const DRMergeItem& merged);

}  // namespace game::LuckyBubble
