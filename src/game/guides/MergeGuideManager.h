#pragma once

/// Leads a new player through the board, step by step.
namespace game::MergeGuideManager {

bool IsInGuide();

}  // namespace game::MergeGuideManager
