#pragma once

#include <optional>
#include <string_view>

#include "game/data/rows/BoardRows.h"
#include "game/merge/board/MergeBubbleConfig.h"

namespace game::BubbleRolls {

/// Whether the item of a merge comes in a bubble, by that chance. If not, it may still bring one of its coin bubbles.
std::optional<MergeBubbleConfig> GetBubble(const DRMergeItem& item, float chance, bool isMustBubble);
/// What a burst bubble leaves behind; often nothing.
std::optional<MergeBubbleConfig> GetBubbleReward(const DRMergeItem& item);

/// How much the player needs an item decides which of its chances counts.
enum class WhichRatio { P0, P1, P2, P3, P4 };
/// 0 for P0, and for an unknown item.
float GetBubbleRate(std::string_view configId, WhichRatio ratio);

}  // namespace game::BubbleRolls
