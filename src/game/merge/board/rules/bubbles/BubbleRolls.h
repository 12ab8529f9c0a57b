#pragma once

#include <optional>
#include <string_view>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/MergeBubbleConfig.h"

namespace game::BubbleRolls {

/// Draws whether the merged item comes once more in a bubble. If not, one of its coin bubbles may come instead.
std::optional<MergeBubbleConfig> GetBubble(const DRMergeItem& item, float chance, bool isMustBubble);
/// Draws what a burst bubble leaves behind, often nothing.
std::optional<MergeBubbleConfig> GetBubbleReward(const DRMergeItem& item);

/// Which of an item's probabilities applies. That depends on how much the player needs the item.
enum class WhichRatio { P0, P1, P2, P3, P4 };
/// Returns 0 for P0 and for unknown items.
float GetBubbleRate(std::string_view configId, WhichRatio ratio);

}  // namespace game::BubbleRolls
