#pragma once

namespace game::MergeGameUtility {

/// The player has the coins and the finished tools that one of the present tasks costs.
bool CanPayTask();

}  // namespace game::MergeGameUtility
